import { expect, type Page } from '@playwright/test'
import { random } from '../../server/data/random'
import type { TestServer } from '../browser/TestServer'
import { ADVISER, MANAGER, OTHER_DEALERS_ADVISER } from '../users'
import type { GroupName, Storm } from './syncPage/page'

declare global {
  interface Window {
    storm: Promise<Storm>
  }
}

const USERS = [ADVISER, OTHER_DEALERS_ADVISER, MANAGER]
const PATHS: Record<GroupName, string> = {
  masterData: 'syncMasterData',
  specifications: 'syncModelSpecs',
  advisers: 'syncSA',
  contacts: 'tulmPlus/syncLeadsCustomers',
  companies: 'CSM/syncCorporateProspect',
  activities: 'syncLeadActivities',
  interests: 'syncLeadInterests',
  bookings: 'syncBookings',
  notifications: 'syncNotifications',
  events: 'syncEvents',
}
const GROUPS = Object.keys(PATHS) as GroupName[]
/** What changes on the server: a text of some row, or a row goes. */
const CHANGES = {
  colors: 'colorDesc',
  configs: 'value',
  priceTypes: 'priceListDesc',
  specValues: 'value',
  contacts: 'remarks',
  companies: 'remarks',
  activities: 'activity',
  interests: 'colorCode',
  bookings: 'reason',
  memos: 'title',
  events: 'title',
}
const CALM = 10

/**
 * Does what comes to a phone's mind, many things at once, and looks every now and then whether the tables are the
 * server's. The same seed takes the same steps.
 */
export async function weatherSync(page: Page, server: TestServer, path: string, seed: string, steps: number) {
  const chance = random(`storm ${seed}`)
  const done: string[] = []
  const acting: Promise<unknown>[] = []
  const entered = new Map<string, boolean>()
  /** What was being entered when the app was ended: nobody knows what became of it. */
  const cutOff = new Set<string>()
  let user = chance.pick(USERS)
  /** People do one thing after another, while the app does many. */
  let turn: Promise<unknown> = Promise.resolve()

  const actions: [weight: number, name: string, act: () => Promise<unknown>][] = [
    [8, 'sync', () => run(false)],
    [2, 'load anew', () => run(true)],
    [4, 'enter', enter],
    [4, 'change', change],
    [2, 'refuse', () => rule({ body: { success: false, message: 'Not today' } })],
    [2, 'break', () => rule({ status: 0 })],
    [4, 'delay', () => rule({ delay: chance.int(10, 300) })],
    [1, 'clear', () => inTurn(() => page.evaluate(async () => (await window.storm).clearData()))],
    [1, 'sign in', signIn],
    [1, 'kill', () => page.reload({ waitUntil: 'commit' })],
  ]
  const lots = actions.flatMap((action) => Array<typeof action>(action[0]).fill(action))

  await page.goto(path)
  for (let step = 1; step <= steps; step++) {
    const [, name, act] = chance.pick(lots)
    done.push(name)
    acting.push(act().catch(() => {})) // A page that is ended answers nothing.
    if (chance.chance(0.6)) await acting.at(-1)
    if (step % CALM === 0 || step === steps) await check()
  }

  function run(clear: boolean) {
    const names = GROUPS.filter(() => chance.chance(0.3))
    return page.evaluate(
      async ([names, clear]) => {
        const { run } = await window.storm
        await Promise.all(names.map((name) => run(name, clear)))
      },
      [names, clear] as const,
    )
  }

  /** The next thing that people do. What chance decides of it is drawn before, or a seed's steps would vary. */
  function inTurn(act: () => Promise<unknown>) {
    turn = turn.then(act, act)
    return turn
  }

  function enter() {
    const id = `${seed} ${done.length}`
    return inTurn(async () => {
      cutOff.add(id)
      entered.set(id, await send(id))
      cutOff.delete(id)
    })
  }

  function send(id: string) {
    return page.evaluate(async (id) => (await window.storm).enter(id), id)
  }

  function change() {
    const [name, column] = chance.pick(Object.entries(CHANGES))
    const at = chance.next()
    // Contacts are never taken away: their activities and interests would go without a word.
    const goes = chance.chance(0.2) && name !== 'contacts' && name !== 'companies'
    const text = `changed in step ${done.length}`
    return inTurn(async () => {
      const rows = await server.data<Record<string, unknown>>(name)
      const row = rows[Math.floor(at * rows.length)]
      if (goes) rows.splice(rows.indexOf(row as never), 1)
      else if (row) row[column] = text
      await server.setData(name, rows)
    })
  }

  function rule(rule: object) {
    return server.answers({ path: PATHS[chance.pick(GROUPS)], ...rule })
  }

  function signIn() {
    const next = chance.pick(USERS)
    return inTurn(async () => {
      user = next
      await page.evaluate(async (user) => (await window.storm).signIn(user), user)
    })
  }

  async function check() {
    await Promise.all(acting)
    await page.waitForLoadState()
    const story = `seed ${seed}: ${done.join(', ')}`
    const differences = await page.evaluate(async (user) => (await window.storm).settle(user), user)
    expect(differences, story).toEqual([])
    for (const id of cutOff) {
      while (!(await send(id)));
      entered.set(id, true)
    }
    cutOff.clear()
    // Whoever enters something once more must not make a second one, and what was told to have failed is not there.
    const ids = (await server.data<{ leadId: string }>('contacts')).map(({ leadId }) => leadId)
    for (const [id, arrived] of entered) {
      expect(ids.filter((known) => known === id).length, `${id} after ${story}`).toBe(arrived ? 1 : 0)
    }
  }
}
