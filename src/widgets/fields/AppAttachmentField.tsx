import { CirclePlus, CircleX } from 'lucide-react'
import type { AppImageBean } from '../../model/AppImageBean'
import { QELButton } from '../../qel/ui/QELButton'
import { useTapShield } from '../../qel/ui/TapShield'
import { toast } from '../dialogs/toast'
import { showUploadAttachment } from '../pictures/UploadAttachmentDialog'
import styles from './AppAttachmentField.module.css'

interface AppAttachmentFieldProps {
  readonly value: AppImageBean | null
  readonly onChange: (attachment: AppImageBean | null) => void
  /** The endings of the file names that are taken, such as ".pdf"; any if absent. */
  readonly endings?: readonly string[]
  readonly disabled?: boolean
}

/** Takes one file, and gives it back. */
export function AppAttachmentField({ value, onChange, endings, disabled }: AppAttachmentFieldProps) {
  useTapShield(value)
  const add = async () => {
    const attachment = await showUploadAttachment()
    if (!attachment) return
    const name = attachment.filename?.toLowerCase() ?? ''
    if (!endings || endings.some((ending) => name.endsWith(ending))) onChange(attachment)
    else toast('Chosen file type is not supported.')
  }
  const Icon = value ? CircleX : CirclePlus
  return (
    <QELButton className={styles.field} disabled={disabled} onPress={value ? () => onChange(null) : add}>
      {value && <span className={styles.name}>{value.filename}</span>}
      <Icon size={value ? 24 : 32} />
      {value ? 'Remove Attachment' : 'Upload Attachment'}
    </QELButton>
  )
}
