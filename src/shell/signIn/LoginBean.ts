import { makeAutoObservable } from 'mobx'

/** What is typed on the sign-in screen. */
export class LoginBean {
  identityNumber = ''
  password = ''

  constructor() {
    makeAutoObservable(this)
  }

  get complete(): boolean {
    return this.identityNumber !== '' && this.password !== ''
  }
}
