import { expect, test } from 'vitest'
import { serverForTests } from './TestClient'

const AINA = '900101145678'
const LI_SHAN = '930113011144'
const server = serverForTests()

/** A page that listens, and what has come to it. */
async function openPage(device: string) {
  const closing = new AbortController()
  const { body } = await fetch(`${server.origin}/dev/push/${device}`, { signal: closing.signal })
  let text = ''
  const reading = body?.pipeThrough(new TextDecoderStream()).pipeTo(
    new WritableStream({
      write: (part) => {
        text += part
      },
    }),
  )
  reading?.catch(() => {})
  const heard = () =>
    [...text.matchAll(/event: (.*)\ndata: (.*)\n\n/g)].map(([, event, data]) => [event, JSON.parse(data ?? '').title])
  return { heard, close: () => closing.abort() }
}

const register = async (username: string, regId: string) => {
  await server.actAs(username)
  await server.ask('POST', 'php/registerGcm', { regId, deviceOs: 'web' })
}
const send = async (push: object) => (await server.call('POST', '/dev/push', push)).body

test('a push reaches the devices of who it is for, unless they want none', async () => {
  await register(AINA, 'a')
  await register(LI_SHAN, 'b')
  const [a, b] = await Promise.all([openPage('a'), openPage('b')])
  expect(await send({ title: 'To all' })).toEqual({ success: true, devices: 2 })
  expect(await send({ title: 'To Aina', username: AINA, tapped: true })).toMatchObject({ devices: 1 })
  await server.ask('POST', 'php/users/updateSetting', { settingKey: 'enable_notification', settingValue: 'false' })
  expect(await send({ title: 'To who wants it' })).toMatchObject({ devices: 1 })

  await expect.poll(a.heard).toEqual([
    ['received', 'To all'],
    ['opened', 'To Aina'],
    ['received', 'To who wants it'],
  ])
  expect(b.heard()).toEqual([['received', 'To all']])
})

test('what is tapped while the app is closed comes with its next start, once', async () => {
  await register(AINA, 'closed')
  await send({ title: 'Missed' })
  await send({ title: 'Tapped', tapped: true })
  const page = await openPage('closed')
  await expect.poll(page.heard).toEqual([['opened', 'Tapped']])
  page.close()
  const next = await openPage('closed')
  await send({ title: 'Next' })
  await expect.poll(next.heard).toEqual([['received', 'Next']])
})

test('"New Memo" brings the memo along', async () => {
  await server.actAs(AINA)
  await send({ title: 'NEW MEMO', body: 'Prices from Monday' })
  const { memos } = await server.ask('POST', 'php/syncNotifications', { lastSyncDate: null })
  expect(memos).toContainEqual(expect.objectContaining({ title: 'Prices from Monday' }))
})

test.each([[], { username: '1' }, { title: 1 }, { data: 'memo' }, { tapped: 'yes' }, { user: AINA }])(
  'refuses %j',
  async (push) => {
    expect((await server.call('POST', '/dev/push', push)).status).toBe(400)
  },
)
