import { X } from 'lucide-react'
import { AppTextButton } from './AppTextButton'

/** The cross in the head of a sheet. */
export function AppCloseButton({ onPress }: { onPress: () => unknown }) {
  return (
    <AppTextButton aria-label="Close" onPress={onPress}>
      <X size={24} />
    </AppTextButton>
  )
}
