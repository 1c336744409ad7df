import { makeAutoObservable } from 'mobx'
import { SignatureDrawing } from '../../widgets/pictures/SignatureDrawing'

/** The signature that the server has, and the one that is drawn to take its place. */
export class SignatureBean {
  readonly drawing = new SignatureDrawing()
  stored: Blob | null = null

  constructor() {
    makeAutoObservable(this, { drawing: false })
  }

  clear(): void {
    this.stored = null
    this.drawing.clear()
  }
}
