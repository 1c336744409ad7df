import { expect, test } from 'vitest'
import { frameOfRatio, moveFrame, pullCorner } from './cropFrame'

const picture = { width: 1000, height: 500 }
const frame = { x: 400, y: 100, width: 300, height: 200 }

test.each([
  ['without a ratio it is the whole picture', null, { x: 0, y: 0, width: 1000, height: 500 }],
  ['a square stands between the long sides', 1, { x: 250, y: 0, width: 500, height: 500 }],
  ['a wider shape lies between the short sides', 4, { x: 0, y: 125, width: 1000, height: 250 }],
])('the first frame: %s', (_, ratio, expected) => {
  expect(frameOfRatio(picture, ratio)).toEqual(expected)
})

test('a frame pushed beyond the picture stops at its edge and keeps its size', () => {
  expect(moveFrame(frame, -900, 900, picture)).toEqual({ ...frame, x: 0, y: 300 })
})

const topLeft = { right: false, bottom: false }
const bottomRight = { right: true, bottom: true }
test.each([
  ['follows the finger', topLeft, -100, -50, null, { x: 300, y: 50, width: 400, height: 250 }],
  ['stops at the edge', bottomRight, 900, 900, null, { x: 400, y: 100, width: 600, height: 400 }],
  ['does not pass the other one', topLeft, 900, 900, null, { x: 650, y: 250, width: 50, height: 50 }],
  ['keeps the ratio', bottomRight, 150, 0, 1.5, { x: 400, y: 100, width: 450, height: 300 }],
  ['keeps the ratio when pulled down', bottomRight, 0, 100, 1.5, { x: 400, y: 100, width: 450, height: 300 }],
  ['keeps the ratio at the edge', topLeft, -900, 0, 1.5, { x: 250, y: 0, width: 450, height: 300 }],
])('a pulled corner %s', (_, corner, dx, dy, ratio, expected) => {
  expect(pullCorner(frame, corner, dx, dy, picture, ratio)).toEqual(expected)
})
