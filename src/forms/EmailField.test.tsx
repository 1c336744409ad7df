// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { observable } from 'mobx'
import { afterEach, expect, test } from 'vitest'
import { bind } from '../widgets/fields/bind'
import { EmailField } from './EmailField'

afterEach(cleanup)

test.each([
  [' aminah @example.com.. ', 'aminah@example.com'],
  ['aminah@example.', 'aminah@example'],
  ['...', ''],
])('"%s" stays in sight while it is typed, and is held as "%s"', (typed, held) => {
  const bean = observable({ email: 'old@example.com' as string | null })
  render(<EmailField label="Email" {...bind(bean, 'email')} />)
  const input = screen.getByLabelText<HTMLInputElement>('Email')
  expect(input.value).toBe('old@example.com')
  fireEvent.change(input, { target: { value: typed } })
  expect([input.value, bean.email]).toEqual([typed, held])
})
