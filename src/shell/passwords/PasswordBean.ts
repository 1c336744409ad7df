import { makeAutoObservable } from 'mobx'

/** What is typed where a password is chosen. */
export class PasswordBean {
  current = ''
  next = ''
  /** The new one once more. */
  confirmed = ''

  constructor() {
    makeAutoObservable(this)
  }
}
