import { setStatusBar } from '../../device/StatusBar'

/** How the strip behind the phone's status bar looks. */
export interface QELOverlayStyle {
  readonly color: string
  readonly darkIcons?: boolean
}

const applied: { style: QELOverlayStyle }[] = []

function applyTop(): void {
  const top = applied.at(-1)
  if (top) setStatusBar(top.style.color, top.style.darkIcons ?? false)
}

/** Applies a style until the returned function is called; then the style of the screen below shows again. */
export function setStatusBarStyle(style: QELOverlayStyle): () => void {
  const entry = { style }
  applied.push(entry)
  applyTop()
  return () => {
    const at = applied.indexOf(entry)
    if (at >= 0) applied.splice(at, 1)
    applyTop()
  }
}
