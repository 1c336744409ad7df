// @vitest-environment jsdom
import { act, render } from '@testing-library/react'
import { observable, runInAction } from 'mobx'
import { expect, test, vi } from 'vitest'
import { InFront } from '../../qel/ui/InFront'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import { SpokenText } from '../../qel/ui/SpokenText'
import { SearchToolbar } from './SearchToolbar'

test('how many are found is told only to who sees the list', () => {
  vi.useFakeTimers()
  const rows = observable({ items: ['A', 'B', 'C'], isKnown: true, running: null })
  const controller = new QELSearchTextController(() => {})
  const app = (isInFront: boolean) => (
    <>
      <InFront when={isInFront}>
        <SearchToolbar placeholder="Search" controller={controller} list={rows as unknown as QELListViewBloc} />
      </InFront>
      <SpokenText />
    </>
  )
  const { container, rerender } = render(app(true))
  const toldOnceOneIsGone = () => {
    act(() => runInAction(() => rows.items.pop()))
    act(() => vi.advanceTimersByTime(1000))
    return container.textContent
  }
  expect(toldOnceOneIsGone()).toBe('2 found')
  act(() => vi.advanceTimersByTime(10_000))
  rerender(app(false))
  expect(toldOnceOneIsGone()).toBe('')
  rerender(app(true))
  act(() => vi.advanceTimersByTime(1000))
  expect(container.textContent).toBe('')
})
