import { beforeEach, expect, test, vi } from 'vitest'
import type { PreferenceStore } from '../../device/Preferences'
import { BOOLEAN, DATE, DOUBLE, INTEGER, LIST_STRING, type RecordOf, STRING } from '../core/QELEnt'
import { QELSharedPref } from '../core/QELSharedPref'
import { QELDatabase } from './QELDatabase'
import { key, table } from './QELDBEntityMapper'
import { and, atLeast, equals, isNull, like, lessThan, notEqual, oneOf, or } from './QELDBQuery'

const LeadEnt = table('Lead', {
  leadId: key(STRING),
  name: STRING,
  status: STRING,
  visits: INTEGER,
  budget: DOUBLE,
  vip: BOOLEAN,
  seenAt: DATE,
  models: LIST_STRING,
})
type Lead = RecordOf<typeof LeadEnt>

const store: PreferenceStore = { loadAll: async () => new Map(), set: async () => {}, remove: async () => {} }
let database: QELDatabase

beforeEach(async () => {
  vi.spyOn(console, 'info').mockImplementation((t) => process.stdout.write(t+"\n"))
  await QELSharedPref.build({}, store)
  const opened = await QELDatabase.build({ databaseName: 'test.db', entities: [LeadEnt] })
  expect(opened).toMatchObject({ success: true })
  database = QELDatabase.get('test.db')
  await database.clear(LeadEnt)
})

test('smoke', async () => {
  const lead = LeadEnt.newInstance({ leadId: '1', name: `O'Brien "é" 😀`, visits: 3, budget: 0.1 + 0.2, vip: false, seenAt: new Date(2024, 1, 29, 23, 59, 58), models: ['A', 'B'] })
  expect(await database.saveList(LeadEnt, [lead])).toBe(true)
  expect(await database.getList(LeadEnt, { where: equals('leadId', '1') })).toEqual([lead])
  expect(await database.getList(LeadEnt, { where: and(equals('leadId', '1'), or(like('name', 'brien'), isNull('vip'))) })).toEqual([lead])
})
