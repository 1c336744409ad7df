// @vitest-environment jsdom
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { type Random, random } from '../../server/data/random'
import type { HttpRequest } from '../../src/device/HttpClient'
import { wait } from '../../src/qel/core/QELCodeUtil'
import { MALAYSIA, setClock, startClocks, trueTime } from './clocks'
import { DayPhone } from './DayPhone'
import { DayServer, KINDS, NAMES, type Name, type Row } from './DayServer'
import { Judge } from './Judge'
import { SEED, tell } from './log'
import { ASKS, User, workAtOffice } from './people'

/** In milliseconds. */
const MINUTE = 60_000
const DAY = 10 * MINUTE
/** East of Malaysia a phone has nothing but the server's times to go by, so that each answer tells one. */
const ZONES = [MALAYSIA, MALAYSIA, 'Asia/Jakarta', 'Asia/Tokyo', 'Europe/London']

beforeAll(() => void vi.spyOn(console, 'info').mockReturnValue()) // The log would take longer than the days.
beforeEach(startClocks)

// A failure tells its seed. `SEED=… npm run storm` lives through that day again, and writes down what was asked and
// answered. `DAYS=…` takes more or fewer of them.
const seeds = SEED ? [SEED] : Array.from({ length: Number(process.env.DAYS) }, () => `${Math.random()}`.slice(2, 10))
test.each(seeds)('phone and server agree after the day with the seed %s', async (seed) => {
  const { phone, day } = live(seed)
  let isOver = false
  const end = () => {
    isOver = true
  }
  day.then(end, end)
  while (!isOver) {
    await new Promise(setImmediate) // Everybody does what can be done by now.
    await phone.isReady
    vi.advanceTimersToNextTimer()
  }
  expect(await day).toEqual([])
})

/** The day ends with what was wrong in it. */
function live(seed: string): { phone: DayPhone; day: Promise<string[]> } {
  const chanceOf = (name: string) => random(`${name} ${seed}`)
  const [office, screens, line, sky] = [chanceOf('office'), chanceOf('screens'), chanceOf('line'), chanceOf('sky')]
  const judge = new Judge()
  const server = new DayServer((name, id, row) => judge.note(name, id, row))
  const phone = new DayPhone(send, (name, rows) => judge.judgeMoment(phone.user, name, rows))
  const user = new User(phone, server, judge, chanceOf('user'))
  const evening = trueTime() + DAY
  const isDay = () => trueTime() < evening
  let requests = 0

  async function send({ url, headers, body }: HttpRequest) {
    const [name] = NAMES.filter((each) => url.endsWith(KINDS[each].path)) as [Name]
    const question = JSON.parse(`${body}`)
    const sent: Row[] = question[KINDS[name].list] ?? []
    const { own } = user
    const start = trueTime()
    const number = ++requests
    tell(number, phone.user, KINDS[name].path, question)
    try {
      await travel(number)
      const json = server.answer(headers['X-SessionKey'] ?? '', KINDS[name].path, question, sent)
      if (json.success) for (const row of sent) judge.judgeChange(phone.user, name, row, own)
      const isFull = (question.lastSyncDate ?? '1970') < '1971'
      if (isDay()) {
        if (json.data) garble(json.data, isFull)
        if (isFull) await wait(line.int(5000, 20_000))
        else if (line.chance(sent.length ? 0.3 : 0.05)) await wait(line.int(0, 30_000))
      }
      await travel(number)
      tell(number, json)
      return { status: 200, text: '', json }
    } finally {
      if (sent.length) user.sending += trueTime() - start
    }
  }

  async function travel(request: number) {
    await wait(line.int(50, 1500))
    if (!isDay() || line.chance(0.9)) return
    tell(request, 'fails')
    throw new Error('The connection to the server failed')
  }

  /** Where nothing has changed, a list may be missing. Now and then one makes no sense. */
  function garble(data: Record<string, unknown>, isFull: boolean) {
    const lists = Object.entries(data).filter((entry): entry is [string, Row[]] => Array.isArray(entry[1]))
    const [broken] = line.chance(0.05) ? line.pick(lists) : []
    for (const [name, rows] of lists) {
      if (name === broken) data[name] = { ...rows }
      else if (!isFull && !rows.length && line.chance(0.5)) delete data[name]
    }
  }

  async function changeWeather() {
    while (isDay()) {
      await wait(sky.int(0, 4 * MINUTE))
      if (sky.chance(0.5)) phone.endAfter(sky.int(1, 500))
      else setClock(sky.pick([0, 1, 10, 300]) * sky.int(-MINUTE, MINUTE), sky.pick(ZONES))
      tell(new Date(), process.env.TZ)
    }
  }

  async function repeat(act: () => unknown, chance: Random) {
    while (isDay()) {
      await act()
      await wait(chance.int(0, chance.chance(0.1) ? 40_000 : 3000))
    }
  }

  async function pass() {
    for (let rows = office.int(0, 60); rows > 0; rows--) workAtOffice(server, office)
    await user.open()
    await Promise.all([
      repeat(() => workAtOffice(server, office), office),
      repeat(() => user.lookAround(screens), screens),
      repeat(() => user.act(), chanceOf('pauses')),
      changeWeather(),
    ])
    phone.endAfter(Number.POSITIVE_INFINITY)
    await user.open()
    await wait(MINUTE) // Whatever is under way ends.
    for (const ask of ASKS) {
      const result = await phone.use(ask)
      if (!result?.success) judge.complain(`At last: ${result?.message}`)
    }
    for (const name of NAMES) judge.judgeEnd(phone.user, name, await phone.rows(name))
    phone.endAfter(0)
    return judge.faults
  }
  return { phone, day: pass() }
}
