import type { ComponentProps } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppButton.module.css'

/** The button for what the screen or dialog is there for. */
export function AppRedButton({ className = '', ...button }: ComponentProps<typeof QELButton>) {
  return <QELButton className={`${styles.red} ${className}`} {...button} />
}
