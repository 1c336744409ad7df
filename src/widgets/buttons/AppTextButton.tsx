import type { ComponentProps } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppButton.module.css'

/** A button without a frame, such as "Filter >". Its text is as large as the one around it. */
export function AppTextButton({ className = '', ...button }: ComponentProps<typeof QELButton>) {
  return <QELButton className={`${styles.text} ${className}`} {...button} />
}
