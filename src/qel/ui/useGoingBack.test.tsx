// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { Route } from './QELNavigator'
import { ScreenContext, useGoingBack } from './useGoingBack'

test('a part of a screen has its say when the user goes back, as long as it is shown', () => {
  const screen = { onBack: null } as Route
  const goBack = vi.fn()
  const Part = () => {
    useGoingBack(goBack)
    return null
  }
  const { unmount } = render(
    <ScreenContext value={screen}>
      <Part />
    </ScreenContext>,
  )
  screen.onBack?.()
  expect(goBack).toHaveBeenCalledOnce()
  unmount()
  expect(screen.onBack).toBeNull()
})
