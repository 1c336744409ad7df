import { makeAutoObservable } from 'mobx'
import { SignatureDrawing } from '../../widgets/pictures/SignatureDrawing'

/** The signature that the server has, and the one that is drawn to take its place. */
export class SignatureBean {
  readonly drawing = new SignatureDrawing()
  stored: Blob | null = null
  /** What the server had when the screen opened. */
  former: Uint8Array | null = null

  constructor() {
    makeAutoObservable(this, { drawing: false, former: false })
  }

  clear(): void {
    this.stored = null
    this.drawing.clear()
  }
}
