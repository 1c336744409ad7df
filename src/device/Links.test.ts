// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest'
import { callToNumber, openLink, openWeb, sendEmail, sendMessage } from './Links'

const opened: string[] = []
vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
  opened.push(this.href)
})
afterEach(() => {
  opened.length = 0
})

it.each([
  [callToNumber, '+60123456789', 'tel://+60123456789'],
  [callToNumber, '012 345;ext=1#', 'tel://012%20345%3Bext%3D1%23'],
  [sendMessage, '+60123456789', 'sms:+60123456789'],
  [sendMessage, '012?body=yes', 'sms:012%3Fbody%3Dyes'],
  [sendEmail, 'ali+cars@x.my', 'mailto:ali+cars@x.my?subject=&body='],
  [sendEmail, 'ali@x.my?bcc=z@z.my', 'mailto:ali@x.my%3Fbcc%3Dz@z.my?subject=&body='],
  [sendEmail, 'ali@x.my,z@z.my', 'mailto:ali@x.my%2Cz@z.my?subject=&body='],
])('hands a number or an address to the device as one', async (send, text, address) => {
  await send(text)
  expect(opened).toEqual([address])
})

it.each(['javascript:alert(1)', 'file:///etc/hosts', 'https://'])('opens no page at %s', async (address) => {
  expect(await openWeb(address)).toBe(false)
  expect(opened).toEqual([])
})

it.each([
  ['https://x.my/a?b=c&d', 'https://x.my/a?b=c&d'],
  ['tel:+60%203-1234', 'tel://+60%203-1234'],
  ['MAILTO:ali@x.my?bcc=z@z.my', 'mailto:ali@x.my?subject=&body='],
  ['mailto:%E0%A4%A', null],
  ['javascript:alert(1)', null],
  ['intent://scan/#Intent;end', null],
])('the link %s of a text from outside opens %s', async (link, address) => {
  expect(await openLink(link)).toBe(address !== null)
  expect(opened).toEqual(address === null ? [] : [address])
})

it('opens a page once for two taps in a row, and again later', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const pause of [0, 450, 1000]) {
    vi.advanceTimersByTime(pause)
    expect(await openWeb('https://x.my/brochure')).toBe(true)
  }
  vi.useRealTimers()
  expect(opened).toHaveLength(2)
})
