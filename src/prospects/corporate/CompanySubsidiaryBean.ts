import { makeAutoObservable } from 'mobx'
import { randomUUID } from '../../qel/core/QELStringUtil'

/** One further subsidiary of a company. */
export class CompanySubsidiaryBean {
  readonly id = randomUUID()
  value: string | null

  constructor(value: string | null = null) {
    this.value = value
    makeAutoObservable(this)
  }
}
