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
  expect(screen.getByText('Personal Mobile No.').nextSibling, 'no mark comes while typing').toBeNull()
  enter('123456789')
  expect([isRight(), bean.mobileNo]).toEqual([true, '12-3456789'])
  enter('+60 11-2345 6789')
  expect([isRight(), bean.mobileNo]).toEqual([true, '11-23456789'])
})

test('a stored number stays until it is changed, and what is typed stays in sight meanwhile', () => {
  const bean = new ContactNumberBean({ mobileNo: '0123456788' })
  render(<PhoneField label="Home" bean={bean} />)
  const input = screen.getByLabelText<HTMLInputElement>('Home No.')
  fireEvent.blur(input)
  expect(bean.mobileNo).toBe('0123456788')
  fireEvent.change(input, { target: { value: '0123456789' } })
  expect([input.value, bean.mobileNo]).toEqual(['0123456789', '123456789'])
  fireEvent.blur(input)
  expect(input.value).toBe('12-3456789')
})
