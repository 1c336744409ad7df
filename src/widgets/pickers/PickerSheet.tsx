import type { ReactNode } from 'react'
import { type DialogOptions, showQELDialogForResult } from '../../qel/ui/QELDialog'
import { AppTextButton } from '../buttons/AppTextButton'
import styles from './PickerSheet.module.css'

interface PickerSheetProps {
  readonly title: string
  readonly onCancel: () => void
  readonly onSave: () => void
  readonly children: ReactNode
}

/** The sheet from below in which a date or a time is picked. */
export function PickerSheet({ title, onCancel, onSave, children }: PickerSheetProps) {
  return (
    <div className={styles.sheet}>
      <header className={styles.head}>
        <AppTextButton className={styles.cancel} onPress={onCancel}>
          Cancel
        </AppTextButton>
        <h2 className={styles.title}>{title}</h2>
        <AppTextButton className={styles.save} onPress={onSave}>
          Save
        </AppTextButton>
      </header>
      {children}
    </div>
  )
}

/** Opens a picker and waits for what is saved in it; null when the user leaves it otherwise. */
export function showPickerSheet<T>(
  title: string,
  picker: (close: (picked: T | null) => void) => ReactNode,
): Promise<T | null> {
  const options: DialogOptions = { label: title, alignment: 'bottom', transition: 'BOTTOM_TOP', opacity: 0.38 }
  return showQELDialogForResult<T | null>(picker, options)
}
