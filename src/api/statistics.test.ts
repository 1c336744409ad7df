import { expect, test } from 'vitest'
import { mergeProspects, ProspectEnt } from './statistics'

const row = (referenceId: string | null, name: string | null, hot: number | null, target: number | null = null) =>
  ProspectEnt.newInstance({ referenceId, name, hot, warm: 1, target })

const brief = (rows: ReturnType<typeof mergeProspects>) =>
  rows.map(({ referenceId, name, hot, warm, target }) => [referenceId, name, hot, warm, target])

test('whoever has both people and companies gets one row with the sums', () => {
  const people = [
    row('1', 'Aina', 2, 10),
    row('2', 'Aina', 3, 20),
    row(null, 'José 陈', null, 30),
    row('4', 'Puspa', 5),
  ]
  const companies = [row('2', 'Nur Aina', 4, 25), row('9', 'José 陈', 6), row('5', 'Puspa', 7, 40)]
  expect(brief(mergeProspects(people, companies))).toEqual([
    ['1', 'Aina', 2, 1, 10],
    ['2', 'Aina', 7, 2, 25],
    [null, 'José 陈', 6, 2, 30],
    ['4', 'Puspa', 5, 1, null],
    ['5', 'Puspa', 7, 1, 40],
  ])
  expect(people[1]?.hot).toBe(3)
})

test('rows without id and name stay apart, and a missing list counts as empty', () => {
  expect(mergeProspects([row(null, null, 1)], [row('', null, 2), row(null, '', 3)])).toHaveLength(3)
  expect(mergeProspects(null, [row('1', 'Aina', 1)])).toHaveLength(1)
  expect(mergeProspects([row('1', 'Aina', 1)], null)).toHaveLength(1)
})

test.each([
  ['12', 12],
  [' +3 ', 3],
  ['', 0],
  ['12.0', 0],
  ['many', 0],
  [12, null],
  [undefined, null],
])('the count %j is read as %j', (hot, count) => {
  expect(ProspectEnt.toEntity({ hot }).hot).toBe(count)
})
