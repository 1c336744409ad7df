// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test } from 'vitest'
import { dismissKeyboard } from './dismissKeyboard'

let stop: () => void
beforeEach(() => {
  stop = dismissKeyboard()
  document.body.innerHTML =
    '<p><input id="field" /> beside</p><label><i>label</i></label><button><i>button</i></button>'
})
afterEach(() => stop())

const TAPS = 'pointerup'
const SCROLLS = 'pointercancel'

test.each([
  [TAPS, 'p', false],
  [TAPS, 'input', true],
  [TAPS, 'label i', true],
  [TAPS, 'button i', true],
  [SCROLLS, 'p', false],
  [SCROLLS, 'input', true],
  [SCROLLS, 'button i', false],
])('after "%s" of a finger on "%s" the field has the focus: %s', (event, touched, keeps) => {
  const field = document.querySelector('input')
  field?.focus()
  document.querySelector(touched)?.dispatchEvent(new Event(event, { bubbles: true }))
  expect(document.activeElement === field).toBe(keeps)
})
