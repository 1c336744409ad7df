// @vitest-environment jsdom
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { onEdgeSwipe } from '../../src/device/EdgeSwipe'
import { listenForPull } from '../../src/qel/ui/listenForPull'

const onSwipe = vi.fn()
const onPull = vi.fn()
beforeAll(() => {
  document.elementFromPoint = () => document.body
  onEdgeSwipe(onSwipe)
  listenForPull(document.body, { mayStart: () => true, onMove: () => {}, onEnd: onPull })
})
beforeEach(() => void vi.clearAllMocks())

const touch = { clientX: 0, clientY: 0 }
const tell = (type: string, touches: object[]) =>
  document.body.dispatchEvent(
    Object.assign(new Event(type, { bubbles: true, cancelable: true }), { touches, changedTouches: [touch] }),
  )

/** An iPhone tells of each pixel, and each time with the same object. Answers whether a click may follow. */
function draw(...steps: [x: number, y: number][]): boolean {
  const taken = steps.map(([clientX, clientY], step) => {
    Object.assign(touch, { clientX, clientY })
    return !tell(step === 0 ? 'touchstart' : 'touchmove', [touch])
  })
  tell('touchend', [])
  return !taken.includes(true)
}

test.each<[string, [number, number][], { swipes: number; pulls: number; mayClick: boolean }]>([
  [
    'a swipe',
    [
      [5, 300],
      [5, 300],
      [6, 301],
      [40, 305],
      [150, 310],
    ],
    { swipes: 1, pulls: 0, mayClick: false },
  ],
  [
    'a pull',
    [
      [99, 300],
      [99, 300],
      [100, 301],
      [99, 350],
      [99, 400],
    ],
    { swipes: 0, pulls: 1, mayClick: false },
  ],
  [
    'a scroll from the edge',
    [
      [5, 300],
      [7, 290],
      [150, 290],
    ],
    { swipes: 0, pulls: 0, mayClick: true },
  ],
  [
    'a slow pull, before it scrolls by itself,',
    [
      [99, 300],
      [99, 305],
      [99, 309],
    ],
    { swipes: 0, pulls: 1, mayClick: false },
  ],
  [
    'a tap that slips',
    [
      [5, 300],
      [6, 300],
      [5, 305],
    ],
    { swipes: 0, pulls: 0, mayClick: true },
  ],
])('an iPhone takes %s for what it is', (_, steps, expected) => {
  const mayClick = draw(...steps)
  expect({ swipes: onSwipe.mock.calls.length, pulls: onPull.mock.calls.length, mayClick }).toEqual(expected)
})

test('a second finger ends a pull, and the page goes back', () => {
  Object.assign(touch, { clientX: 99, clientY: 300 })
  tell('touchstart', [touch])
  touch.clientY = 370
  tell('touchmove', [touch])
  tell('touchstart', [touch, touch])
  expect(onPull).toHaveBeenCalledExactlyOnceWith(0)
})
