import { action, makeObservable, observable, observableRef, observableShallow } from 'mobx'
import type { ReactNode } from 'react'
import { delay } from '../core/QELCodeUtil'
import type { PageTransition } from './PageTransition'

export interface DialogOptions {
  readonly alignment?: 'center' | 'top' | 'bottom' | 'right' | 'fill'
  /** The colour of the layer behind the dialog; black at `opacity` if absent. */
  readonly barrierColor?: string
  readonly opacity?: number
  /** Whether a tap beside the dialog closes it. */
  readonly dismissible?: boolean
  /** Whether the back key closes it. */
  readonly backKey?: boolean
  readonly transition?: PageTransition
  readonly transitionDuration?: number
  /** False for a notice that leaves the screen behind it usable. */
  readonly modal?: boolean
  /** What a screen reader calls the dialog. */
  readonly label?: string
  /** Whether it takes the place of one that looks the same: then it is simply there. */
  readonly isSame?: boolean
  /** Whether the dialogs below are not seen as long as it is: a wait would lie over their text. */
  readonly hidesOthers?: boolean
  /** When it comes into sight, in the time of `performance.now()`. Until then it only takes the taps, unless it `isSame`. */
  readonly seenFrom?: number
}

/** An open dialog. It closes itself and no other. */
export class QELDialog {
  static count = 0
  readonly id = ++QELDialog.count
  readonly content: (dialog: QELDialog) => ReactNode
  readonly options: DialogOptions
  /** The id of the element, if there is one, that a screen reader reads out as the dialog opens. */
  readonly descriptionId = `dialog-${this.id}-description`
  /** The layer that dims what lies below, named after the first dialog that had it. */
  barrier = this.id
  closing = false
  /** Whether it has come into sight. */
  hasCome = true
  readonly closed: Promise<unknown>
  private settle: (result: unknown) => void = () => undefined
  private followed = false
  private held = false

  constructor(content: (dialog: QELDialog) => ReactNode, options: DialogOptions) {
    this.content = content
    this.options = options
    this.closed = new Promise((resolve) => {
      this.settle = resolve
    })
    const { seenFrom, isSame } = options
    if (seenFrom && !isSame) {
      this.hasCome = false
      const come = action(() => {
        this.hasCome = !this.closing // or else it leaves no trace
      })
      delay(Math.max(seenFrom - performance.now(), 0), come)
    }
    makeObservable(this, { closing: observable, hasCome: observable, close: action })
  }

  /**
   * Closes the dialog; `then` runs once it is gone, or now if it was gone already. A second tap's `then`
   * is left out: it would leave a screen twice.
   */
  dismiss(then?: () => void): void {
    const { transitionDuration } = this.options
    const wasOpen = !this.closing
    this.close(null)
    if (!then || this.followed) return
    this.followed = true
    if (wasOpen && transitionDuration) delay(transitionDuration, then)
    else then()
  }

  /** Does what the user chose in the dialog. Until it has ended, they can neither leave the dialog nor choose again. */
  async hold(action: () => unknown): Promise<void> {
    if (this.held || this.closing) return
    this.held = true
    try {
      await action()
    } finally {
      this.held = false
    }
  }

  /** The user leaves it, by the back key or by a tap beside it. */
  leave(): void {
    if (!this.held) this.dismiss()
  }

  /** Closes the dialog with the value that `showQELDialogForResult` waits for. */
  close(result: unknown): void {
    if (this.closing) return
    this.closing = true
    const seen = dialogStack.dialogs.filter((each) => isModal(each) && each.hasCome)
    if (isModal(this)) dialogStack.leaving = seen.at(-1) ?? this
    this.settle(result)
  }
}

export function isModal({ options }: QELDialog): boolean {
  return options.modal !== false
}

class DialogStack {
  readonly dialogs: QELDialog[] = []
  /** What lay on top as a dialog closed: of all that leave it alone is seen, and nothing once a page comes or goes. */
  leaving: QELDialog | undefined

  constructor() {
    makeObservable(this, { dialogs: observableShallow, leaving: observableRef, add: action, remove: action })
  }

  /**
   * A dialog takes over the barrier of the one that leaves, so that the screen does not light up between them. That one is gone
   * at once: on a slow phone they would be read together.
   */
  add(dialog: QELDialog): void {
    const former = this.dialogs.filter(isModal)
    const last = former.at(-1)
    if (last?.closing && isModal(dialog)) {
      dialog.barrier = last.barrier
      // Below a sheet that fills the screen the barrier is dark, and would flash as long as nothing else is seen.
      const leaves = !dialog.hasCome && last.options.alignment === 'fill' ? last : null
      for (const each of former) if (each.closing && each !== leaves) this.remove(each)
    }
    this.dialogs.push(dialog)
  }

  remove(dialog: QELDialog): void {
    const at = this.dialogs.indexOf(dialog)
    if (at >= 0) this.dialogs.splice(at, 1)
  }

  /** A page comes or goes. The question that it was about may close a moment later, before anything is drawn. */
  hideLeaving(): void {
    requestAnimationFrame(
      action(() => {
        this.leaving = undefined
      }),
    )
  }

  /** What stays open is hidden by a wait alone, and is back after it. What fills the screen is the ground, and stays. */
  isSeen(dialog: QELDialog): boolean {
    if (!isModal(dialog)) return true
    if (!dialog.hasCome) return false
    if (dialog.closing) return dialog === this.leaving
    if (dialog.options.alignment === 'fill') return true
    return !this.dialogs.some(({ id, hasCome, options }) => id > dialog.id && hasCome && options.hidesOthers)
  }

  modal(): QELDialog[] {
    return this.dialogs.filter((dialog) => isModal(dialog) && !dialog.closing)
  }

  /** The dialog that the user works with. */
  top(): QELDialog | undefined {
    return this.modal().at(-1)
  }

  /** The user goes back. False when no dialog is open; a dialog that refuses to close holds the user. */
  back(): boolean {
    const top = this.top()
    if (top && top.options.backKey !== false) top.leave()
    return top !== undefined
  }
}

export const dialogStack = new DialogStack()

/** Shows a dialog and hands back what closes it. */
export function showQELDialog(content: (dialog: QELDialog) => ReactNode, options: DialogOptions = {}): QELDialog {
  const dialog = new QELDialog(content, options)
  dialogStack.add(dialog)
  return dialog
}

/** Shows a dialog and waits for the value it is closed with; null when it was closed without one. */
export async function showQELDialogForResult<T>(
  content: (close: (result: T) => void, dialog: QELDialog) => ReactNode,
  options: DialogOptions = {},
): Promise<T | null> {
  const dialog = showQELDialog((open) => content((result) => open.close(result), open), options)
  return ((await dialog.closed) as T | undefined) ?? null
}
