import { makeAutoObservable } from 'mobx'
import { LeadCustomerDBEnt } from '../../db/contacts'
import { ModelTypeDBEnt } from '../../db/vehicles'
import { registerForPushes } from '../../notifications/registerForPushes'
import type { DataResult } from '../../qel/core/DataResult'
import { wait } from '../../qel/core/QELCodeUtil'
import { SyncBloc } from '../../sync/SyncBloc'
import { wasFilled } from '../../sync/wasFilled'
import { isSA } from '../../user/UserBloc'

interface Step {
  readonly title: string
  readonly run: () => Promise<DataResult>
}

/** How long someone who has yesterday's data waits for today's. The rest comes while they are at home. */
const PATIENCE = 700

/** The synchronisation that goes before the home screen. */
export class SyncingBean {
  readonly steps: readonly Step[] = [
    { title: 'cars and prices', run: SyncBloc.syncAllMasterData },
    ...(isSA() ? [{ title: 'your contacts', run: SyncBloc.syncLeadCustomers }] : []),
    { title: 'specifications', run: SyncBloc.syncModelSpecs },
    { title: 'your team', run: SyncBloc.syncSA },
  ]
  private readonly ended = new Set<Step>()

  constructor() {
    makeAutoObservable(this, { steps: false })
  }

  get count(): number {
    return this.ended.size
  }

  /** What the user is still waiting for. */
  get text(): string {
    const step = this.steps.find((step) => !this.ended.has(step))
    return step ? `Loading ${step.title}` : 'Ready'
  }

  /** Ends when the user can go on, whatever has become of the steps. */
  async run(): Promise<void> {
    // First of all, so that what is sent to the user before comes to this phone no more.
    registerForPushes()
    SyncBloc.syncNotifications() // comes along, and keeps nobody waiting
    const isFilled = wasFilled(ModelTypeDBEnt, ...(isSA() ? [LeadCustomerDBEnt] : []))
    const all = Promise.allSettled(this.steps.map((step) => step.run().finally(() => this.ended.add(step))))
    await (isFilled ? Promise.race([all, wait(PATIENCE)]) : all)
  }
}
