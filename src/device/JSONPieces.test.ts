import { expect, test } from 'vitest'
import { cutJSON, type JSONRoot, joinJSON } from './JSONPieces'

const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ id, name: '陈', tags: [id] }))

test.each([
  [
    'an answer with long and short lists',
    { success: true, data: { a: rows(2001), b: rows(3), c: rows(1001), d: [] } },
    6,
  ],
  ['a long list of lists', [...rows(1100), rows(1001)], 3],
  ['a long list within a short one', [{ rows: rows(1500) }, null], 3],
  ['a name that objects have, too', JSON.parse(`{"__proto__":${JSON.stringify(rows(1001))}}`), 3],
  ['a text', 'text', 1],
  ['null', null, 1],
])('%s is the same after it came in pieces', (_, value, count) => {
  const text = JSON.stringify(value)
  const pieces = [...cutJSON(JSON.parse(text))]
  expect(pieces).toHaveLength(count)
  expect(JSON.stringify(pieces.reduce<JSONRoot>(joinJSON, {}).value)).toBe(text)
})
