// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Contact } from 'lucide-react'
import { configure, observable } from 'mobx'
import { afterEach, expect, test } from 'vitest'
import type { AppSelectionBeanInterface } from '../../model/AppSelectionBeanInterface'
import { AppCustomSelectionInputField } from './AppCustomSelectionInputField'
import { AppForm } from './AppForm'
import { AppFormCheck } from './AppFormCheck'
import { bind } from './bind'

configure({ enforceActions: 'never' })
afterEach(cleanup)

const tan = { getTitle: () => 'Tan Wei Ling' }
const makeBean = () =>
  observable<{ client: AppSelectionBeanInterface | null; name: string | null }>(
    { client: null, name: null },
    undefined,
    {
      deep: false,
    },
  )

test('a given-up pick changes nothing, a pick shows its title', async () => {
  const bean = makeBean()
  const picks = [null, tan]
  const select = async () => picks.shift() ?? null
  render(<AppCustomSelectionInputField label="Contact" placeholder="Tap" select={select} {...bind(bean, 'client')} />)
  const field = screen.getByRole('button', { name: /^Contact/ })
  await act(async () => fireEvent.click(field))
  expect(field.textContent).toBe('Tap')
  await act(async () => fireEvent.click(field))
  expect(field.textContent).toBe('Tan Wei Ling')
  expect(bean.client).toBe(tan)
})

test('a text may be typed or picked; without either the field is wrong', async () => {
  const bean = makeBean()
  const check = new AppFormCheck()
  const name = bind(bean, 'name')
  render(
    <AppForm check={check}>
      <AppCustomSelectionInputField
        label="Name"
        suffix={Contact}
        select={async () => tan}
        text={name.value}
        onTextChange={name.onChange}
        {...bind(bean, 'client')}
      />
    </AppForm>,
  )
  const input = screen.getByRole<HTMLInputElement>('textbox', { name: 'Name' })
  const isWrong = () => input.matches('[aria-invalid]')
  act(() => void check.judge())
  expect(isWrong()).toBe(true)
  fireEvent.change(input, { target: { value: 'T' } })
  expect(isWrong()).toBe(false)
  expect(bean).toMatchObject({ client: null, name: 'T' })

  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Select Name' })))
  expect(input.value).toBe('Tan Wei Ling')
  expect(bean).toMatchObject({ client: tan, name: 'Tan Wei Ling' })

  fireEvent.change(input, { target: { value: '' } })
  expect(isWrong()).toBe(true)
})
