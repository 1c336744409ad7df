// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { useRef, useState } from 'react'
import { expect, test } from 'vitest'
import { useKeptFocus } from './useKeptFocus'

/** Counts up to 2, in two ways: the button at its end is disabled or gone. */
function Counter({ isTaken }: { isTaken: boolean }) {
  const layer = useRef<HTMLDivElement>(null)
  const [count, setCount] = useState(1)
  useKeptFocus(layer, true)
  return (
    <div ref={layer}>
      <h1>Cars</h1>
      <button type="button">Save</button>
      <div>
        <button type="button" disabled={count === 0} onClick={() => setCount(count - 1)}>
          Less
        </button>
        {(count < 2 || !isTaken) && (
          <button type="button" disabled={count === 2} onClick={() => setCount(count + 1)}>
            More
          </button>
        )}
      </div>
    </div>
  )
}

test.each([true, false])(
  'a button that its press takes away (%s) or disables leads to what is beside it',
  async (isTaken) => {
    const { unmount } = render(<Counter isTaken={isTaken} />)
    expect(document.activeElement?.textContent).toBe('Cars')
    const more = screen.getByRole('button', { name: 'More' })
    more.focus()
    await act(async () => fireEvent.click(more))
    expect(document.activeElement?.textContent).toBe('Less')
    unmount()
  },
)
