// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ContactNumberBean } from '../model/ContactNumberBean'
import { AppForm } from '../widgets/fields/AppForm'
import { AppFormCheck } from '../widgets/fields/AppFormCheck'
import { PhoneField } from './PhoneField'

test('a number that need not be told must be right once it is begun', () => {
  const check = new AppFormCheck()
  const bean = new ContactNumberBean()
  render(
    <AppForm check={check}>
      <PhoneField label="Personal Mobile" bean={bean} />
    </AppForm>,
  )
  const isRight = () => {
    let wrong: unknown[] = []
    act(() => {
      wrong = check.judge()
    })
    return wrong.length === 0
  }
  const enter = (value: string) => {
    const input = screen.getByLabelText('Personal Mobile No.')
    fireEvent.change(input, { target: { value } })
    fireEvent.blur(input)
  }
  expect(isRight()).toBe(true)
  enter('1234')
  expect(isRight()).toBe(false)
  enter('123456789')
  expect([isRight(), bean.mobileNo]).toEqual([true, '12-3456789'])
})
