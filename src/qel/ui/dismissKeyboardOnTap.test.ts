// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test } from 'vitest'
import { dismissKeyboardOnTap } from './dismissKeyboardOnTap'

let stop: () => void
beforeEach(() => {
  stop = dismissKeyboardOnTap()
  document.body.innerHTML =
    '<p><input id="field" /> beside</p><label><i>label</i></label><button><i>button</i></button>'
})
afterEach(() => stop())

test.each([
  ['p', false],
  ['input', true],
  ['label i', true],
  ['button i', true],
])('after a tap on "%s" the field has the focus: %s', (tapped, keeps) => {
  const field = document.querySelector('input')
  field?.focus()
  document.querySelector(tapped)?.dispatchEvent(new Event('pointerup', { bubbles: true }))
  expect(document.activeElement === field).toBe(keeps)
})
