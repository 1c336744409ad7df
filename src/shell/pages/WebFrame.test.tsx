// @vitest-environment jsdom
import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { TapShield } from '../../qel/ui/TapShield'
import { WebFrame } from './WebFrame'

const PAGE = 'https://survey.example'

test.each([
  { about: 'the page', origin: PAGE, isItself: true, heard: true },
  { about: 'a page that it led to', origin: 'https://other.example', isItself: true, heard: true },
  { about: 'a page without an origin', origin: 'null', isItself: true, heard: true },
  { about: 'another window with the same address', origin: PAGE, isItself: false, heard: false },
])('a message of $about is heard: $heard', ({ origin, isItself, heard }) => {
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('no connection'))
  const onMessage = vi.fn()
  const { container } = render(<WebFrame address={`${PAGE}/form?id=1`} title="Survey" onMessage={onMessage} />)
  const source = isItself ? container.querySelector('iframe')?.contentWindow : window
  window.dispatchEvent(new MessageEvent('message', { data: 'done', origin, source }))
  expect(onMessage.mock.calls).toEqual(heard ? [['done']] : [])
})

test.each([null, '', 'javascript:alert(1)', 'data:text/html,x'])('no page is opened at %s', (address) => {
  const { container } = render(<WebFrame address={address} title="Page" />)
  expect(container.querySelector('iframe')).toBeNull()
  expect(container.textContent).toBe('This page is not available.')
})

test('a page that refuses frames is not opened where nobody would hear it', async () => {
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(null, { headers: { 'X-Frame-Options': 'DENY' } }))
  const { container } = render(<WebFrame address="/survey.html" title="Survey" onMessage={() => {}} />)
  await waitFor(() => expect(container.textContent).toBe('This page cannot be shown.'))
  expect(container.querySelector('button')).toBeNull()
})

test('a second tap on "Try Again" does not open the browser', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValueOnce(false)
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(null, { headers: { 'X-Frame-Options': 'DENY' } }))
  const { container } = render(
    <>
      <WebFrame address="/page.html" title="Page" />
      <TapShield />
    </>,
  )
  const button = await screen.findByText('Try Again')
  fireEvent.pointerDown(button, { clientX: 12, clientY: 34 })
  fireEvent.click(button)
  await screen.findByText('Open Page')
  expect((container.lastElementChild as HTMLElement).style).toMatchObject({ left: '12px', top: '34px' })
})
