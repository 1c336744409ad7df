// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { autorun } from 'mobx'
import { expect, test, vi } from 'vitest'
import { failed } from '../core/DataResult'
import { QELApp } from './QELApp'
import type { RouteTable } from './ScreenTable'

test('what comes after a failed start is covered where the user tapped to try again', async () => {
  const start = vi.fn().mockResolvedValueOnce(failed('No connection')).mockResolvedValue(failed('Damaged'))
  const { container } = render(
    <QELApp
      routes={{} as RouteTable}
      start={start}
      renderFailure={({ message }, tryAgain) => (
        <button type="button" onClick={tryAgain}>
          {message}
        </button>
      )}
    />,
  )
  const button = await screen.findByText('No connection')
  fireEvent.pointerDown(button, { clientX: 12, clientY: 34 })
  fireEvent.click(button)
  await screen.findByText('Damaged')
  expect(container.querySelector('div')?.style).toMatchObject({ left: '12px', top: '34px' })
})

test('what fails in a reaction is reported as everything that nobody catches', () => {
  const report = vi.fn()
  vi.stubGlobal('reportError', report)
  const fault = new Error('no such car')
  autorun(() => {
    throw fault
  })()
  expect(report).toHaveBeenCalledExactlyOnceWith(fault)
})
