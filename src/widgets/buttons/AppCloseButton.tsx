import { X } from 'lucide-react'
import type { QELDialog } from '../../qel/ui/QELDialog'
import layout from '../layout.module.css'
import { AppTextButton } from './AppTextButton'

/** The cross in the head of a sheet. */
export function AppCloseButton({ onPress }: { onPress: () => unknown }) {
  return (
    <AppTextButton aria-label="Close" onPress={onPress}>
      <X size={24} />
    </AppTextButton>
  )
}

/** For who listens, in a dialog that others leave by a tap beside it. Not every phone has a back key. */
export function AppSpokenCloseButton({ dialog }: { dialog: QELDialog }) {
  return (
    <button type="button" className={layout.unseen} tabIndex={-1} onClick={() => dialog.leave()}>
      Close
    </button>
  )
}
