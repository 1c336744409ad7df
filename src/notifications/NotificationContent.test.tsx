// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { openLink } from '../device/Links'
import { NotificationContent } from './NotificationContent'

vi.mock('../device/Links', () => ({ openLink: vi.fn() }))
afterEach(cleanup)

const show = (html: string) => render(<NotificationContent html={html} />).container.firstElementChild?.innerHTML

test.each([
  ['<p>Now <b>open</b></p><script>steal()</script>', '<p>Now <b>open</b></p>'],
  ['<img src="https://x.my/a.png" onerror="steal()" alt="Car">', '<img src="https://x.my/a.png" alt="Car">'],
  ['<form action="//x.my"><input name="password"><button>Sign in</button></form>', 'Sign in'],
  ['<iframe src="//x.my"></iframe><style>*{display:none}</style><svg><a href="#">in</a></svg>', ''],
  ['<a href="javascript:steal()">Prices</a>', '<a>Prices</a>'],
  ['<p id="root" class="card" data-x="1">Text</p>', '<p>Text</p>'],
  [
    '<p style="color: red; position: fixed; inset: 0; background-image: url(//x.my/seen)">Text</p>',
    '<p style="color: red;">Text</p>',
  ],
  ['<table width="900"><tbody><tr><td colspan="2">1</td></tr></tbody></table>', null],
])('%s is shown without what could act', (html, expected) => {
  expect(show(html)).toBe(expected ?? html)
})

test('a link leads out of the app, and nowhere else', () => {
  show('<p>See <a href="https://x.my/prices"><b>the prices</b></a></p>')
  const isFollowed = fireEvent.click(screen.getByText('the prices'))
  expect(isFollowed).toBe(false)
  expect(openLink).toHaveBeenCalledExactlyOnceWith('https://x.my/prices')
  fireEvent.click(screen.getByText(/See/))
  expect(openLink).toHaveBeenCalledOnce()
})
