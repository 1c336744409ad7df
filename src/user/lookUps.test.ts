// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, expect, test } from 'vitest'
import { ProfileEnt, UserEnt } from '../api/User'
import { AppDatabase, database } from '../db/AppDatabase'
import { SADBEnt } from '../db/dealers'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { QELDatabase } from '../qel/database/QELDatabase'
import { getSADetailsByID } from './lookUps'
import { saveLoggedInProfile } from './UserBloc'

const profile = (name: string) => ProfileEnt.newInstance({ name })

beforeAll(async () => {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  await database().save(SADBEnt, SADBEnt.newInstance({ userId: 'u1', icNumber: '900A', profile: profile('Aina') }))
  await saveLoggedInProfile(UserEnt.newInstance({ userId: 'u2', icNumber: '850B', profile: profile('Mei') }))
})

test.each([
  { id: 'u1', name: 'Aina' },
  { id: '900A', name: 'Aina' },
  { id: '850b', name: 'Mei' }, // the user, who is no adviser of the table
  { id: 'u2', name: undefined },
  { id: '', name: undefined },
])('the id $id leads to $name', async ({ id, name }) => {
  expect((await getSADetailsByID(id))?.saleAdvisorName).toBe(name)
})
