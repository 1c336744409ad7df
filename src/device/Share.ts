import { onPhone } from './platform'

/** "COPIED" where the device has no apps to choose from: the text is in its clipboard. */
type Shared = 'DONE' | 'COPIED' | 'FAILED'

/** Hands a text to an app that the user picks. Leaving without one is no failure. */
export async function shareText(text: string): Promise<Shared> {
  try {
    if (onPhone) {
      const { Share } = await import('@capacitor/share')
      await Share.share({ text })
    } else if (navigator.share) {
      await navigator.share({ text })
    } else {
      await navigator.clipboard.writeText(text)
      return 'COPIED'
    }
    return 'DONE'
  } catch (error) {
    return isCancelled(error) ? 'DONE' : 'FAILED'
  }
}

/** The phones' plugin tells it by its message alone. */
function isCancelled(error: unknown): boolean {
  return error instanceof Error && (error.name === 'AbortError' || error.message === 'Share canceled')
}
