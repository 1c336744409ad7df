import type { Page } from '@playwright/test'
import { ADVISER, MANAGER } from '../users'
import { expect, test } from './app'
import { DELIVERY, next, openBookingForm, PAYMENT } from './bookingForm'
import { fillForm } from './fillForm'
import { holdAnswer } from './holdAnswer'
import { openHome } from './openHome'
import { openMore } from './openMore'
import { press } from './press'

/** Taps a button, halts the page that this moves at some moments of its way, and tells what is seen of it and its content. */
async function halt(page: Page, button: string): Promise<{ left: number; opacity: string; content: string }[]> {
  // The page before may still be on the last pixels of its way.
  await page.waitForFunction(() =>
    [...document.querySelectorAll('[data-screen]')].every((screen) => screen.getAnimations().length === 0),
  )
  const movement = page.evaluate(async () => {
    const findMoving = () => {
      const screens = [...document.querySelectorAll('[data-screen]')]
      return screens.flatMap((screen) => screen.getAnimations().map((animation) => ({ screen, animation })))[0]
    }
    while (!findMoving()) await new Promise(requestAnimationFrame)
    const { screen } = findMoving() as NonNullable<ReturnType<typeof findMoving>>
    const content = screen.firstElementChild as Element
    const animations = [screen, content].flatMap((element) => element.getAnimations())
    for (const animation of animations) animation.pause()
    const seen = [0, 50, 100, 299].map((time) => {
      for (const animation of animations) animation.currentTime = time
      const [opacity = '', ofContent = ''] = [screen, content].map((element) => getComputedStyle(element).opacity)
      return { left: screen.getBoundingClientRect().left, opacity, content: ofContent }
    })
    for (const animation of animations) animation.play()
    return seen
  })
  await press(page, button)
  return movement
}

test('a page comes in from the edge and leaves there, and no other is seen through it', async ({ page }) => {
  await openMore(page)
  const opening = await halt(page, 'Contact Us')
  expect(opening[0]?.left).toBeGreaterThanOrEqual(390)
  await expect(page.getByRole('heading', { name: 'Contact Us' })).toBeInViewport({ ratio: 1 })
  const closing = await halt(page, 'Back')
  expect(closing.at(-1)?.left).toBeGreaterThan(380)
  expect(new Set([...opening, ...closing].map(({ opacity }) => opacity))).toEqual(new Set(['1']))
  await expect(page.locator('[data-screen]')).toHaveCount(1)
})

test('what stands on a page that fades is not seen together with the page below', async ({ page }) => {
  await page.goto('/')
  await page.getByLabel('NRIC No.').fill(ADVISER)
  await page.getByLabel('Password').fill('Passw0rd')
  const moments = await halt(page, 'Login')
  expect(moments.filter(({ opacity, content }) => opacity !== '1' && content !== '0')).toEqual([])
  expect(Number(moments.at(-1)?.content)).toBeGreaterThan(0.9)
})

/** Halts a page on its way, and with it the dialogs that leave. Tells what is on top left of the page, and on it. */
const haltBesideDialogs = async (name: string) => {
  const findPage = () => document.querySelector<HTMLElement>(`[data-screen=${name}]`)
  const findLeaving = () =>
    [...document.querySelectorAll<HTMLElement>('[inert]')].filter(
      (layer) => !layer.closest('[data-screen]') && !layer.querySelector('[data-screen]'),
    )
  let movement: Animation | undefined
  while (!movement) {
    await new Promise(requestAnimationFrame)
    for (const layer of findLeaving()) for (const each of layer.getAnimations({ subtree: true })) each.pause()
    movement = findPage()
      ?.getAnimations()
      .find(({ playState }) => playState === 'running')
  }
  movement.pause()
  movement.currentTime = 50
  for (let frames = 0; frames < 2; frames++) await new Promise(requestAnimationFrame)
  const page = findPage() as HTMLElement
  const leaving = findLeaving()
  for (const layer of [page, ...leaving]) layer.inert = false // or they would not be found
  const { left } = page.getBoundingClientRect()
  return [left / 2, (left + innerWidth) / 2].map((x) => {
    const layers = document.elementsFromPoint(x, innerHeight / 2) as HTMLElement[]
    const top = layers.find((layer) => layer.closest('[data-screen], [role=dialog]') || leaving.includes(layer))
    return (
      top?.closest<HTMLElement>('[data-screen]')?.dataset.screen ?? top?.closest('[role=dialog]')?.ariaLabel ?? 'veil'
    )
  })
}

/** Opened from a menu: the form, the menu's entries that lead there, and who does that. */
const FORMS = [
  ['IndividualProspect', ['Add New Prospect'], ADVISER],
  ['NewNormalBooking', ['Add Booking', 'Normal Booking'], MANAGER],
] as const

for (const [form, entries, user] of FORMS) {
  test(`the menu is gone when the page comes that it opens, and dims only the one below: ${form}`, async ({ page }) => {
    await openHome(page, user)
    await press(page, 'Add')
    for (const entry of entries.slice(0, -1)) await press(page, entry)
    const seen = page.evaluate(haltBesideDialogs, form)
    await page
      .getByRole('dialog')
      .getByRole('button', { name: entries.at(-1) })
      .click()
    expect(await seen).toEqual(['veil', form])
  })
}

test('no page is dimmed by the question that leaves when one goes back', async ({ page }) => {
  await openMore(page)
  await press(page, 'Contact Us')
  await page.getByRole('textbox', { name: 'Title' }).fill('Hello')
  await press(page, 'Back')
  const seen = page.evaluate(haltBesideDialogs, 'ContactUs')
  await press(page, 'Discard')
  expect(await seen).toEqual(['Home', 'ContactUs'])
})

test('the menu that is closed is not read over home', async ({ page }) => {
  await openHome(page)
  await press(page, 'Add')
  const entry = page.getByRole('dialog').getByText('Add New Prospect')
  const seen = entry.evaluate(async (element) => {
    while (!element.closest('[aria-hidden=true]')) await new Promise(requestAnimationFrame)
    return getComputedStyle(element).visibility
  })
  await press(page, 'Close')
  expect(await seen).toBe('hidden')
})

test('pages do not move for who wants less motion', async ({ page }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await openMore(page)
  const places = page.evaluate(async () => {
    const seen = new Set<number | undefined>()
    for (let frames = 0; frames < 10; ) {
      await new Promise(requestAnimationFrame)
      const screen = document.querySelector('[data-screen=ContactUs]')
      if (screen) frames++
      seen.add(screen?.getBoundingClientRect().left)
    }
    return [...seen]
  })
  await press(page, 'Contact Us')
  expect(await places).toEqual([undefined, 0])
})

/** Watches a page come in: whether all of it is seen by then, and how long it has waited for that. */
const watchComing = async (screen: string) => {
  const findPage = () => document.querySelector(`[data-screen=${screen}]`)
  while (!findPage()) await new Promise(requestAnimationFrame)
  const openedAt = performance.now()
  while ((findPage()?.getBoundingClientRect().left ?? 0) >= innerWidth) await new Promise(requestAnimationFrame)
  const isSeen = [...(findPage()?.children ?? [])].every((part) => getComputedStyle(part).opacity === '1')
  return { isWhole: isSeen && findPage()?.querySelector('h2') !== null, waited: performance.now() - openedAt }
}

for (const reducedMotion of ['no-preference', 'reduce'] as const) {
  test(`the page of a contact comes with what is known of them (motion: ${reducedMotion})`, async ({ page }) => {
    await openHome(page)
    await page.emulateMedia({ reducedMotion })
    await press(page, 'Contacts')
    const coming = page.evaluate(watchComing, 'ContactDetail')
    await page
      .getByRole('button', { name: /Created on/ })
      .first()
      .click()
    const { isWhole, waited } = await coming
    expect(isWhole || waited > 100, 'it waits for them, but not for long').toBe(true)
  })
}

test('the form of a booking comes with its first step', async ({ page }) => {
  await openHome(page)
  await press(page, 'Contacts')
  await page.getByRole('button', { name: 'Add booking' }).first().click()
  const coming = page.evaluate(watchComing, 'NewNormalBooking')
  await press(page, 'Normal Booking')
  const { isWhole, waited } = await coming
  expect(isWhole || waited > 350, 'it may wait longer').toBe(true)
})

test('a step of a booking fades over the next one, as it was left', async ({ page }) => {
  await openBookingForm(page, 'Normal')
  await fillForm(page, { choices: { 'JPJ Owner Category': 'Orang Awam', ...PAYMENT, ...DELIVERY } })
  const former = page.locator('form')
  await expect.poll(async () => (await former.boundingBox())?.x, 'the page stands').toBe(0)
  const left = await former.evaluate((form) => {
    form.scrollTop = 100
    return form.getBoundingClientRect().toJSON()
  })
  const halfway = page.evaluate(async () => {
    const find = () => document.querySelector<HTMLElement>('form[inert]')
    while (!find()) await new Promise(requestAnimationFrame)
    const picture = find() as HTMLElement
    for (const movement of picture.getAnimations()) {
      movement.pause()
      movement.currentTime = 125
    }
    const place = picture.getBoundingClientRect().toJSON()
    return { place, scrolled: picture.scrollTop, opacity: getComputedStyle(picture).opacity }
  })
  await next(page).click()
  expect(await halfway).toEqual({ place: left, scrolled: 100, opacity: '0.5' })
  await expect(former).toHaveCount(2)
  const heading = page.locator('role=heading[name=/^STEP/]') // all that are heard
  await expect(heading).toHaveText('STEP 2: Individual Details')
  await expect(heading).toBeFocused()
  await expect(former.first()).toHaveCSS('opacity', '1')
  await press(page, 'Scan NRIC')
  await page.evaluate(() => document.querySelector('form[inert]')?.getAnimations()[0]?.play())
  await expect(former).toHaveCount(1)
})

/**
 * Halts a dialog at some moments of its way in or out, and tells how much is seen of its ground and of its text. With
 * `leftAt` the user leaves it so many milliseconds after it has set off.
 */
const haltDialog = async (leftAt: number | undefined) => {
  const findMoving = () => document.querySelector('[role=dialog]')?.getAnimations({ subtree: true }) ?? []
  const moveTo = (time: number, movements: Animation[]) => {
    for (const movement of movements) {
      movement.pause()
      movement.currentTime = time
    }
  }
  while (findMoving().length === 0) await new Promise(requestAnimationFrame)
  const coming = leftAt === undefined ? [] : findMoving()
  moveTo(leftAt ?? 0, coming)
  if (leftAt !== undefined) document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }))
  while (leftAt !== undefined && !document.querySelector('[aria-hidden=true] [role=dialog]')) {
    await new Promise(requestAnimationFrame)
  }
  const others = findMoving().filter((movement) => !coming.includes(movement))
  const ground = document.querySelector('[role=dialog]') as Element
  const texts = [...(ground.firstElementChild?.children ?? [])]
  const seenOf = (element: Element) => Number(getComputedStyle(element).opacity)
  const seen = [0, 50, 100, 150, 200, 249].map((time) => {
    moveTo(time + (leftAt ?? 0), coming)
    moveTo(time, others)
    return { ground: seenOf(ground), text: Math.max(...texts.map(seenOf)) }
  })
  for (const movement of [...coming, ...others]) movement.play()
  return seen
}

test('the text of a dialog that fades is not seen together with the one below', async ({ page }) => {
  await openMore(page)
  const opening = page.evaluate(haltDialog, undefined)
  await press(page, 'Logout')
  const moments = await opening
  const cancel = page.getByRole('dialog').getByRole('button', { name: 'Cancel' })
  await cancel.click({ trial: true })
  const closing = page.evaluate(haltDialog, undefined)
  await cancel.click()
  moments.push(...(await closing))
  expect(moments.filter(({ text }) => text > 0).length).toBeGreaterThan(3)

  await expect(page.locator('[role=dialog]')).toHaveCount(0)
  const leaving = page.evaluate(haltDialog, 75)
  await press(page, 'Logout')
  moments.push(...(await leaving))
  expect(moments.at(-2)?.ground, 'what has hardly come goes sooner').toBe(0)
  expect(moments.filter(({ ground, text }) => ground < 1 && text > 0)).toEqual([])
})

/** How much of the screen's light, in per cent, comes through beside the dialogs in all pictures of the next 600 ms. */
const watchLight = async () => {
  const seen = new Set<number>()
  for (const end = performance.now() + 600; performance.now() < end; ) {
    await new Promise(requestAnimationFrame)
    let light = 100
    for (const layer of document.elementsFromPoint(5, innerHeight / 2)) {
      const { backgroundColor, opacity } = getComputedStyle(layer)
      const dark = /rgba\(0, 0, 0, (.*)\)/.exec(backgroundColor)?.[1] ?? 0
      light *= 1 - Number(dark) * Number(opacity)
    }
    seen.add(Math.round(light))
  }
  return [...seen]
}

/** Opens a booking that waits for the manager. */
async function openWaiting(page: Page) {
  await openHome(page, MANAGER)
  await press(page, 'More')
  await press(page, 'Bookings Approval')
  await page.getByRole('tabpanel', { name: 'Pending' }).getByRole('listitem').first().getByRole('button').click()
}

/** Has the manager asked whether a booking is approved. */
async function askToApprove(page: Page) {
  await openWaiting(page)
  await press(page, 'APPROVE')
  const answer = page.getByRole('dialog').getByRole('button', { name: 'APPROVE' })
  await answer.click({ trial: true })
  return answer
}

test('the screen does not light up between two questions', async ({ page }) => {
  const answer = await askToApprove(page)
  await expect.poll(() => page.evaluate(watchLight)).toEqual([62])

  const seen = page.evaluate(watchLight)
  await answer.click()
  expect(await seen).toEqual([62])
  await expect(page.getByRole('dialog', { name: 'Please confirm' })).toBeVisible()
})

/** Tells of each dialog, up to the one of this name, how many others are seen as it comes, and whether it moves. */
const watchDialogs = (last: string) =>
  new Promise<string[]>((resolve) => {
    const seen: string[] = []
    const watch = new MutationObserver((changes) => {
      for (const added of changes.flatMap((change) => [...change.addedNodes])) {
        const dialog = added instanceof Element && added.querySelector('[role=dialog]')
        if (!dialog) continue
        const others = document.querySelectorAll('[role=dialog]').length - 1
        const way = dialog.getAnimations({ subtree: true }).length > 0 ? 'comes' : 'is there'
        seen.push(`${dialog.ariaLabel?.slice(0, 14)} ${way}, beside ${others}`)
        if (dialog.ariaLabel === last) resolve(seen)
      }
    })
    watch.observe(document.body, { childList: true, subtree: true })
  })

test('a wait takes the place of the question, and the next one that of the first', async ({ page }) => {
  const answer = await askToApprove(page)
  const seen = page.evaluate(watchDialogs, '1 Booking approved!')
  await answer.click()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click()
  expect(await seen).toEqual([
    'Please confirm comes, beside 0',
    'Loading is there, beside 0',
    'Loading is there, beside 0',
    '1 Booking appr comes, beside 0',
  ])
})

test('a question that stays for another try is not seen below the wait', async ({ page, server }) => {
  await openWaiting(page)
  await press(page, 'Reject')
  const reason = page.getByRole('textbox', { name: 'Reason' })
  await reason.fill('No stock')
  await server.answers({ path: 'sm/rejectBooking', body: { success: false, message: 'Not today' } })
  const letGo = await holdAnswer(page, 'sm/rejectBooking')
  await page.getByRole('dialog').getByRole('button', { name: 'Reject' }).click()
  const question = page.locator(':has(> [role=dialog][aria-label="Reject Booking"])')
  await page.getByRole('dialog', { name: 'Loading' }).waitFor()
  await expect(question).toHaveCSS('clip-path', 'inset(100%)')
  letGo()
  await expect(question).toHaveCSS('clip-path', 'none')
  await expect(reason).toHaveValue('No stock')
})
