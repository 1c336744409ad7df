// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { configure, makeAutoObservable } from 'mobx'
import type { ComponentProps } from 'react'
import { afterEach, expect, test } from 'vitest'
import { AppCustomInputField } from './AppCustomInputField'
import { AppForm } from './AppForm'
import { AppFormCheck } from './AppFormCheck'
import { bind } from './bind'

configure({ enforceActions: 'never' })
afterEach(cleanup)

class Bean {
  text = ''
  /** Kept in another form than it is typed, as the forms do with addresses. */
  private stored = ''
  constructor() {
    makeAutoObservable(this)
  }
  get email() {
    return this.stored
  }
  set email(text: string) {
    this.stored = text.replace(/\s/g, '').replace(/\.+$/, '')
  }
}

type Options = Omit<ComponentProps<typeof AppCustomInputField>, 'label' | 'value' | 'onChange' | 'isTextArea'>

function show(options: Options, key: 'text' | 'email' = 'text') {
  const bean = new Bean()
  const check = new AppFormCheck()
  render(
    <AppForm check={check}>
      <AppCustomInputField label="Field" {...options} {...bind(bean, key)} />
    </AppForm>,
  )
  const input = screen.getByRole<HTMLInputElement>('textbox', { name: 'Field' })
  return { bean, check, input, type: (value: string) => fireEvent.change(input, { target: { value } }) }
}

test.each<[options: Options, typed: string, shown: string, kept: string]>([
  [{}, 'Tan 9', 'Tan 9', 'Tan 9'],
  [{ isDigit: true }, '47-301a', '47301', '47301'],
  [{ regExp: '[A-Z0-9]' }, 'A 1b-2', 'A12', 'A12'],
  [{ isCurrency: true }, '1234567', '12,345.67', '12345.67'],
  [{ isCurrency: true }, '-', '-', ''],
])('with %j, typing %s reads %s and is kept as %s', (options, typed, shown, kept) => {
  const { bean, input, type } = show(options)
  type(typed)
  expect(input.value).toBe(shown)
  expect(bean.text).toBe(kept)
})

test.each<[options: Options, text: string, isRight: boolean]>([
  [{ mandatory: true }, '', false],
  [{ mandatory: true }, 'x', true],
  [{}, '', true],
  [{ isEmail: true }, '', true],
  [{ isEmail: true }, 'ali@x.my', true],
  [{ isEmail: true }, 'ali@xymy', true],
  [{ isEmail: true }, 'ali@x.m', false],
  [{ isEmail: true }, 'ali.my', false],
])('with %j, "%s" is right: %s', (options, text, isRight) => {
  const { check, input, type } = show(options)
  if (text) type(text)
  expect(input.matches('[aria-invalid]')).toBe(false)
  fireEvent.blur(input)
  expect(input.matches('[aria-invalid]')).toBe(!isRight)
  let wrong: HTMLElement[] = []
  act(() => {
    wrong = check.judge()
  })
  expect(wrong).toEqual(isRight ? [] : [input])
})

test.each<[options: Options, hasMark: boolean]>([
  [{}, false],
  [{ mandatory: true }, true],
  [{ mandatory: true, showIcon: false }, false],
  [{ showIcon: true }, true],
])('with %j, the label has a mark: %s', (options, hasMark) => {
  show(options)
  expect(screen.getByText('Field').nextSibling !== null).toBe(hasMark)
})

test('what is typed stays while the bean keeps it otherwise, until the bean is changed by somebody else', () => {
  const { bean, input, type } = show({}, 'email')
  type('ali@x.')
  expect(input.value).toBe('ali@x.')
  type('ali@x.my')
  expect(bean.email).toBe('ali@x.my')
  act(() => {
    bean.email = 'tan@x.my'
  })
  expect(input.value).toBe('tan@x.my')
  type('tan@x.my ')
  fireEvent.blur(input)
  expect(input.value).toBe('tan@x.my')
})
