import { action, makeObservable, observable } from 'mobx'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { inSession } from '../../session/inSession'
import { getVehicleCodes } from '../../vehicles/price/getVehicle'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import { toastRefusal } from '../../widgets/dialogs/ViewBloc'
import { submitLeadInterest } from './leadInterests'

/** What an interest is stored as. */
const carOf = (vehicle: VehicleBean) => Object.values(getVehicleCodes(vehicle)).join(' ')

/** The cars that interest a contact, while they are shown and changed. */
export class ContactInterestBean {
  readonly vehicles = observable.array<VehicleBean>([], { deep: false })
  /** Whether the stored ones are there. */
  isRead = false
  /** Whether the server has not taken the latest changes. */
  isUnsaved = false
  /** The cars as the server has them, by the interests' ids. */
  private readonly saved = new Map<string, string>()
  private saving: Promise<void> = Promise.resolve()
  private readonly leadId: string

  constructor(leadId: string) {
    this.leadId = leadId
    makeObservable<ContactInterestBean, 'tell'>(this, {
      isRead: observable,
      isUnsaved: observable,
      take: action,
      tell: action,
    })
  }

  /** Shows what is stored by now. What was changed here and is not saved yet stays as it is. */
  take(stored: readonly VehicleBean[]): void {
    const { changed, removed } = this.getChanges()
    this.saved.clear()
    for (const vehicle of stored) {
      this.saved.set(vehicle.id, carOf(vehicle))
      const shown = this.vehicles.find(({ id }) => id === vehicle.id)
      if (!shown && !removed.includes(vehicle.id)) this.vehicles.push(vehicle)
      if (shown && !changed.includes(shown)) {
        const { model, variant, color, vehiclePricing } = vehicle
        Object.assign(shown, { model, variant, color, vehiclePricing })
      }
    }
    const gone = this.vehicles.filter((vehicle) => !this.saved.has(vehicle.id) && !changed.includes(vehicle))
    for (const vehicle of gone) this.vehicles.remove(vehicle)
    this.isRead = true
    // The latest changes may have arrived although nothing said so.
    if (this.isUnsaved) this.tell(this.isSaved())
  }

  /** Sends what has changed, once what is on its way has arrived. */
  save(): Promise<void> {
    const before = this.saving
    const saving = inSession(async (session) => {
      await before.catch(() => {}) // It may have ended with an earlier session.
      if (!session.aborted) await this.sendChanges(() => this.saving === saving)
    })
    this.saving = saving
    return saving
  }

  /** Whether the server has all that is shown. What is still on its way does not count. */
  isSaved(): boolean {
    const { changed, removed } = this.getChanges()
    return changed.length + removed.length === 0
  }

  private getChanges() {
    const ids = new Set(this.vehicles.map(({ id }) => id))
    return {
      changed: this.vehicles.filter((vehicle) => this.saved.get(vehicle.id) !== carOf(vehicle)),
      removed: [...this.saved.keys()].filter((id) => !ids.has(id)),
    }
  }

  private async sendChanges(isLatest: () => boolean): Promise<void> {
    const { changed, removed } = this.getChanges()
    // The server takes all that comes together or nothing: a removal that it refuses would keep the next car out.
    const results = [await this.send(changed, []), await this.send([], removed)]
    const refusal = results.find(({ success }) => !success)
    this.tell(!refusal)
    // A later try sends the same once more, and then it counts how that went.
    if (refusal && isLatest()) toastRefusal(refusal)
  }

  private async send(changed: readonly VehicleBean[], removed: readonly string[]): Promise<DataResult> {
    if (changed.length + removed.length === 0) return succeeded()
    const sent = changed.map((vehicle) => [vehicle.id, carOf(vehicle)] as const)
    const submit = () =>
      submitLeadInterest(this.leadId, changed, removed).catch((error) => {
        logQEL('ContactInterestBean', `Interests could not be saved : ${errorText(error)}`)
        return failed(null)
      })
    const result = await inSession(submit) // with the session all that waits for this ends as well
    if (result.success) {
      for (const [id, car] of sent) this.saved.set(id, car)
      for (const id of removed) this.saved.delete(id)
    }
    return result
  }

  private tell(isSaved: boolean): void {
    this.isUnsaved = !isSaved
  }
}
