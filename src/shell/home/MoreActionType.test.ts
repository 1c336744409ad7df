import { expect, test } from 'vitest'
import { memoryPreferences } from '../../device/memoryPreferences'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { getMoreListing, MoreActionType } from './MoreActionType'

test('every entry has its place in the menu of some role', async () => {
  const left = new Set(Object.values(MoreActionType).map(({ title }) => title))
  for (const designation of ['Sales Advisor', 'Sales Manager', 'Top Management']) {
    await QELSharedPref.build({}, memoryPreferences())
    await QELSharedPref.get().save('designation', designation)
    for (const { title } of getMoreListing().flat()) left.delete(title)
  }
  expect([...left]).toEqual([])
})
