import { expect, test } from 'vitest'
import { serverForTests } from './TestClient'

const ADVISER = '900101145678'
const NOT_YET_SIGNED = '930113011144'

const server = serverForTests(ADVISER)

const post = (path: string, body?: BodyInit) =>
  fetch(`${server.origin}/api/php/${path}`, { method: 'POST', headers: server.headers, body: body ?? new FormData() })

test('the notification setting is kept for each user', async () => {
  const set = (settingValue: string, settingKey = 'enable_notification') =>
    server.call('POST', '/api/php/users/updateSetting', { settingKey, settingValue })
  const read = () => server.ask('GET', 'php/users/getSetting')

  expect(await read()).toEqual({ settingValue: 'true' })
  expect((await set('false')).body.success).toBe(true)
  expect(await read()).toEqual({ settingValue: 'false' })
  expect((await set('true', 'enable_sound')).body.success).toBe(false)
  expect(await read()).toEqual({ settingValue: 'false' })

  await server.actAs(NOT_YET_SIGNED)
  expect(await read()).toEqual({ settingValue: 'true' })
})

test('a signature comes back byte for byte, and is gone when an empty one is sent', async () => {
  await server.actAs(NOT_YET_SIGNED)
  const exists = async () => (await server.ask('GET', 'php/checkSignature')).exist
  const picture = () => fetch(`${server.origin}/api/php/users/getSignature`, { headers: server.headers })
  expect(await exists()).toBe(false)
  expect((await picture()).status).toBe(404)

  const bytes = new Uint8Array([137, 80, 78, 71, 13, 10, 26, 10, 0, 255])
  const form = new FormData()
  form.append('sig', new File([bytes], 'sig.png', { type: 'image/png' }))
  expect(await (await post('changeSignature', form)).json()).toMatchObject({ success: true })
  expect(await exists()).toBe(true)
  expect(new Uint8Array(await (await picture()).arrayBuffer())).toEqual(bytes)

  await post('changeSignature')
  expect(await exists()).toBe(false)
})

test('words to the office need the same fields in the form and in the address', async () => {
  const fields = { types: 'support', title: 'José & 陈', message: 'a+b=c\nd', supportType: '' }
  const send = async (query: object) => {
    const form = new FormData()
    for (const [name, text] of Object.entries(fields)) form.append(name, text)
    form.append('attachment', new File(['x'], 'screen.png'))
    return (await post(`submitContactUs?${new URLSearchParams({ ...query })}`, form)).json()
  }

  const { success, data } = await send(fields)
  expect(success).toBe(true)
  expect((await send({ ...fields, title: '' })).success).toBe(false)
  expect((await server.call('GET', '/dev/data/contactRequests')).body).toEqual([
    { ...fields, referenceNumber: data.referenceNumber, username: ADVISER, attachment: 'screen.png' },
  ])
})

test('a visitor whose answers come twice is one', async () => {
  const dated = { name: '陈', submittedAt: '2024-05-01T02:00:00.000Z' }
  for (const answers of [dated, dated, { ...dated, name: 'José' }, { name: '陈' }, { name: '陈' }]) {
    await server.call('POST', '/api/java/public/campaigns/7/survey/submit', answers, server.headers)
  }
  expect((await server.call('GET', '/dev/data/surveys')).body).toHaveLength(4)
})

test('a survey is kept for the campaign that the address names', async () => {
  const submit = (id: string, answers: unknown, sent = server.headers) =>
    server.call('POST', `/api/java/public/campaigns/${id}/survey/submit`, answers, sent)

  expect(await submit('a%2Fb', { name: '陈' })).toEqual({
    status: 200,
    body: { success: true, message: 'success', data: null },
  })
  expect((await submit('7', ['no', 'object'])).body.success).toBe(false)
  expect((await submit('7', {}, {})).body.message).toContain('E0010')
  expect((await submit('a/b', {})).status).toBe(404)
  expect((await server.call('GET', '/dev/data/surveys')).body).toMatchObject([
    { campaignId: 'a/b', username: ADVISER, answers: { name: '陈' } },
  ])
})
