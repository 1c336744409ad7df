import type { ComponentProps } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppButton.module.css'

/** The way out beside a red button. */
export function AppWhiteBackgroundRedTextButton({ className = '', ...button }: ComponentProps<typeof QELButton>) {
  return <QELButton className={`${styles.white} ${className}`} {...button} />
}
