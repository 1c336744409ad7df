import { expect, test } from 'vitest'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { inStep } from './inStep'

const done = succeeded()
const refused = failed('No connection')

test.each<[first: DataResult, second: DataResult | undefined, expected: DataResult]>([
  [done, refused, refused],
  [refused, done, refused],
  [done, undefined, done],
])('%j and %j at the same time are %j', async (first, second, expected) => {
  expect(await inStep(Promise.resolve(first), second && Promise.resolve(second))).toBe(expected)
})
