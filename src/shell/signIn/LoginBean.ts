import { makeAutoObservable } from 'mobx'
import { plainNric } from '../../model/plainNric'

/** What is typed on the sign-in screen. */
export class LoginBean {
  identityNumber = ''
  password = ''

  constructor() {
    makeAutoObservable(this)
  }

  /** Without the dashes and blanks that it was typed with. */
  get nric(): string {
    return plainNric(this.identityNumber)
  }

  get complete(): boolean {
    return this.nric !== '' && this.password !== ''
  }
}
