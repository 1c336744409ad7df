// @vitest-environment jsdom
import { act, render } from '@testing-library/react'
import type { ReactNode } from 'react'
import { expect, test, vi } from 'vitest'
import { QELNavigator } from './QELNavigator'
import { ScreenContext, useGoingBack } from './useGoingBack'

test('of the parts of a screen the one that came last has its say when the user goes back', () => {
  QELNavigator.push('Home')
  QELNavigator.push('ContactUs')
  const screen = QELNavigator.top() ?? null
  const heard = vi.fn()
  const Part = ({ name, children }: { name: string; children?: ReactNode }) => {
    useGoingBack(() => heard(name))
    return children
  }
  const { rerender } = render(null)
  const show = (parts: ReactNode) => act(() => rerender(<ScreenContext value={screen}>{parts}</ScreenContext>))
  const goBack = () => {
    heard.mockClear()
    QELNavigator.back()
    return heard.mock.calls.flat()
  }

  show(
    <Part name="form">
      <Part name="panel" />
    </Part>,
  )
  expect(goBack()).toEqual(['panel'])
  show(<Part name="form" />)
  expect(goBack()).toEqual(['form'])
  show(
    <Part name="form">
      <Part name="later panel" />
    </Part>,
  )
  expect(goBack()).toEqual(['later panel'])
  expect(screen?.closing).toBe(false)
  show(null)
  expect(goBack()).toEqual([])
  expect(screen?.closing).toBe(true)
})
