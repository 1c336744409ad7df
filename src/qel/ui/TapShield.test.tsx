// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test } from 'vitest'
import { QELButton } from './QELButton'
import { TapShield } from './TapShield'

afterEach(cleanup)

function Notice() {
  const [isRead, setRead] = useState(false)
  return isRead ? 'Read' : <QELButton onPress={async () => setRead(true)}>Close</QELButton>
}

test('what takes the place of a tapped button is covered', async () => {
  const { container } = render(
    <>
      <TapShield />
      <Notice />
    </>,
  )
  fireEvent.pointerDown(screen.getByRole('button'), { clientX: 12, clientY: 34 })
  expect(container.querySelector('div')).toBeNull()
  fireEvent.click(screen.getByRole('button'))
  await waitFor(() => expect(container.querySelector('div')?.style).toMatchObject({ left: '12px', top: '34px' }))
})
