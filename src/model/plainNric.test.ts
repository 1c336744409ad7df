import { expect, test } from 'vitest'
import { plainNric } from './plainNric'

test.each(['900101145678', '900101-14-5678', ' 900101 14 5678 ', '900101–14–5678'])('"%s" is one number', (typed) => {
  expect(plainNric(typed)).toBe('900101145678')
})
