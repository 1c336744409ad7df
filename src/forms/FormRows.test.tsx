// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { observable } from 'mobx'
import { expect, test } from 'vitest'
import { FormRows } from './FormRows'

test('a new row is entered by its first field, and from one that is removed the user gets to the button for more', async () => {
  const rows = observable([{ id: 'a' }])
  render(
    <FormRows noun="car" rows={rows} keyOf={({ id }) => id} makeRow={() => ({ id: 'b' })} most={2}>
      {({ id }) => (
        <>
          <label htmlFor={id}>Number of {id}</label>
          <select aria-label="Country code" />
          <input id={id} />
        </>
      )}
    </FormRows>,
  )
  const more = screen.getByRole('button', { name: 'Add another car' })
  const tap = (button: HTMLElement) => act(async () => fireEvent.click(button))
  await tap(more)
  expect(document.activeElement).toBe(screen.getByLabelText('Number of b'))
  await tap(screen.getAllByRole('button', { name: 'Remove car' })[0] as HTMLElement)
  expect(rows).toEqual([{ id: 'b' }])
  expect(document.activeElement).toBe(more)
})
