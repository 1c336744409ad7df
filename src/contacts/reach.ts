import { toast } from '../widgets/dialogs/toast'

/** Waits until another app has taken over a call or a message. Where none does, the user is told. */
export async function reach(opening: Promise<boolean>): Promise<boolean> {
  const isOpen = await opening.catch(() => false)
  if (!isOpen) toast('Oops, something went wrong')
  return isOpen
}
