// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { AppBottomNavigationBarSingleButton } from './AppBottomNavigationBarSingleButton'

test('a tap on the bar counts once, on the button and beside it', async () => {
  const save = vi.fn()
  render(<AppBottomNavigationBarSingleButton label="Save" onPress={save} />)
  for (const role of ['button', 'contentinfo']) {
    fireEvent.click(screen.getByRole(role))
    expect(save).toHaveBeenCalledOnce()
    save.mockClear()
    await new Promise((resolve) => setTimeout(resolve))
  }
})
