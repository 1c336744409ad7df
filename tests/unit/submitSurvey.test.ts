// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { submitSurvey } from '../../src/shell/signIn/submitSurvey'
import { ApiServer } from './ApiServer'

let server: ApiServer
beforeAll(async () => {
  server = await ApiServer.start()
})
afterAll(() => server.stop())

test.each([
  [true, 200, { success: true, message: 'success' }],
  [true, 200, { success: false, message: 'success' }],
  [true, 200, { message: 'success' }],
  [false, 200, { success: true, message: 'The campaign is over' }],
  [false, 500, { success: true, message: 'success' }],
  [false, 200, '<h1>Welcome to this hotel</h1>'],
])('a survey has arrived: %s after status %i with %j', async (hasArrived, status, body) => {
  await server.answers({ path: 'public/campaigns/701/survey/submit', status, body })
  expect(await submitSurvey('{"campaignId":"701","payload":{"name":"Visitor"}}')).toBe(hasArrived)
})
