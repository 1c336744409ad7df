// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { configure, makeAutoObservable } from 'mobx'
import { afterEach, expect, test } from 'vitest'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppCustomDropdown } from './AppCustomDropdown'
import { bind } from './bind'
import { sampleEntries } from './sampleEntries'
import type { List } from './useList'

configure({ enforceActions: 'never' })
afterEach(cleanup)

type Entry = AppDropdownSelectionBean

class Bean {
  state: Entry | null
  country = 'MY'
  constructor(state: string | null) {
    this.state = state === null ? null : (sampleEntries(state)[0] ?? null)
    makeAutoObservable(this)
  }
}

async function show(bean: Bean, list: List<Entry>, useFirst = false) {
  const reported: (string | null)[] = []
  const { value, onChange } = bind(bean, 'state')
  const report = (entry: Entry) => {
    reported.push(entry.value)
    onChange(entry)
  }
  render(
    <AppCustomDropdown label="State" list={list} value={value} onChange={report} useFirstAsInitialValue={useFirst} />,
  )
  await act(async () => undefined)
  return { reported, select: screen.getByRole('combobox', { name: 'State' }) as HTMLSelectElement }
}

const shownText = (select: HTMLSelectElement) => select.selectedOptions[0]?.textContent

const states = sampleEntries('Johor', 'Perak')

test.each<[value: string | null, useFirst: boolean, shown: string, reported: string[]]>([
  [null, false, 'Select State', []],
  ['Perak', false, 'Perak', []],
  ['Atlantis', false, 'Atlantis', []],
  [null, true, 'Johor', ['Johor']],
  ['Perak', true, 'Perak', []],
  ['Atlantis', true, 'Atlantis', []],
])(
  'a value of %s, with the first as default %s, shows "%s" and reports %j',
  async (value, useFirst, shown, expected) => {
    for (const list of [states, async () => states]) {
      const { reported, select } = await show(new Bean(value), list, useFirst)
      expect(shownText(select)).toBe(shown)
      expect(reported).toEqual(expected)
      cleanup()
    }
  },
)

test('a list that fails leaves the value alone', async () => {
  const bean = new Bean('Perak')
  const { reported, select } = await show(bean, () => Promise.reject(new Error('offline')), true)
  expect(reported).toEqual([])
  expect(shownText(select)).toBe('Perak')
  expect(bean.state?.value).toBe('Perak')
})

test('the list follows what it is loaded by; the newest load counts, and a pick stays picked', async () => {
  const loads: Record<string, (entries: Entry[]) => void> = {}
  const bean = new Bean(null)
  const { reported, select } = await show(
    bean,
    () => new Promise<Entry[]>((resolve) => Object.assign(loads, { [bean.country]: resolve })),
    true,
  )
  await act(async () => {
    bean.country = 'SG'
  })
  await act(async () => loads.SG?.(sampleEntries('Bedok', 'Changi')))
  fireEvent.change(select, { target: { value: '1' } })
  await act(async () => loads.MY?.(states))
  expect(shownText(select)).toBe('Changi')
  expect(reported).toEqual(['Bedok', 'Changi'])
})
