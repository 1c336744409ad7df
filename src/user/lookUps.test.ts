// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, expect, test } from 'vitest'
import { ProfileEnt, UserEnt } from '../api/User'
import { AppDatabase, database } from '../db/AppDatabase'
import { SADBEnt } from '../db/dealers'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import { getIdsOfAdviser, getSADetailsByID, isNumberKnown } from './lookUps'
import { saveLoggedInProfile } from './UserBloc'

const profile = (name: string, salesManagerId = '840F', salesManagerName = 'Farid') =>
  ProfileEnt.newInstance({ name, salesManagerId, salesManagerName })

beforeAll(async () => {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  const advisers = { u1: ['900A', 'Aina'], u3: ['910C', 'Mei'], u4: ['920D', 'Siti'], u5: ['930E', 'Siti'] }
  await database().saveList(
    SADBEnt,
    Object.entries(advisers).map(([userId, [icNumber, name = '']]) =>
      SADBEnt.newInstance({ userId, icNumber, profile: profile(name) }),
    ),
  )
  await saveLoggedInProfile(
    UserEnt.newInstance({ userId: 'u2', icNumber: '850B', profile: profile('Mei', '830G', 'Mei') }),
  )
})

test.each([
  { id: 'u1', name: 'Aina' },
  { id: '900A', name: 'Aina' },
  { id: '850b', name: 'Mei' }, // the user, who is no adviser of the table
  { id: '840F', name: 'Farid' }, // a manager, whom only profiles name
  { id: 'u2', name: undefined },
  { id: '', name: undefined },
])('the id $id leads to $name', async ({ id, name }) => {
  expect((await getSADetailsByID(id))?.saleAdvisorName).toBe(name)
})

test.each([
  ['Sales Manager', 'u1', 'Aina', ['u1', '900A']],
  ['Sales Manager', '900A', null, ['u1', '900A']],
  ['Sales Manager', 'u2', 'Mei', ['u2', '850B']], // the user, who has a namesake among the advisers
  ['Sales Manager', null, 'Aina', ['u1', '900A']],
  ['Sales Manager', 'gone', 'Aina', ['u1', '900A', 'gone']],
  ['Sales Manager', 'u5', 'Siti', ['u5', '930E']],
  ['Sales Manager', 'gone', 'Siti', ['gone']], // nobody knows which of the two
  ['Branch Manager', 'u6', 'Farid', ['u6', '840F']],
  ['Branch Manager', 'u7', 'Mei', ['u7', '830G']], // the manager of this name: the user id of the others is known
  ['Top Management', 'elsewhere', 'Aina', ['elsewhere']],
])('a %s finds the adviser behind a figure by the id %s and the name %s', async (role, referenceId, name, expected) => {
  await QELSharedPref.get().save('designation', role)
  expect([...new Set(await getIdsOfAdviser({ referenceId, name }))]).toEqual(expected)
})

test.each([
  ['u1', 'Aina', true],
  ['u6', 'Farid', true],
  ['870101145678', 'Somebody', true],
  ['u8', 'Somebody', false],
])('whether the number behind the id %s and the name %s is known: %s', async (referenceId, name, expected) => {
  await QELSharedPref.get().save('designation', 'Branch Manager')
  expect(await isNumberKnown({ referenceId, name })).toBe(expected)
})
