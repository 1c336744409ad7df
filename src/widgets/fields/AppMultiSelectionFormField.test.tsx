// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { configure, observable } from 'mobx'
import { afterEach, expect, test } from 'vitest'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppMultiSelectionFormField } from './AppMultiSelectionFormField'
import { bind } from './bind'
import { sampleEntries } from './sampleEntries'

configure({ enforceActions: 'never' })
afterEach(cleanup)

test('ticks are kept in their order, with those that the list does not offer', async () => {
  const bean = observable<{ uses: AppDropdownSelectionBean[] }>({ uses: sampleEntries('Retired', 'A') })
  const options = async () => sampleEntries('A', 'B')
  render(<AppMultiSelectionFormField label="Usage" mandatory list={options} {...bind(bean, 'uses')} />)
  await act(async () => undefined)
  const group = screen.getByRole('group', { name: 'Usage' })
  const tick = (name: string) => {
    fireEvent.click(screen.getByRole('checkbox', { name }))
    return bean.uses.map(({ value }) => value)
  }

  expect(tick('A')).toEqual(['Retired'])
  expect(tick('B')).toEqual(['Retired', 'B'])
  expect(tick('A')).toEqual(['Retired', 'B', 'A'])

  act(() => {
    bean.uses = bean.uses.slice(-1)
  })
  expect(group.matches('[aria-invalid]')).toBe(false)
  expect(tick('A')).toEqual([])
  expect(group.matches('[aria-invalid]')).toBe(true)
})
