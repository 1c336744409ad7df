import type { Page } from '@playwright/test'

/** Draws a finger over the screen. */
export async function drag(page: Page, from: { x: number; y: number }, to: { x: number; y: number }) {
  const devTools = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints })
  const steps = Math.round(Math.hypot(to.x - from.x, to.y - from.y) / 10)
  await touch('touchStart', from)
  for (let step = 1; step <= steps; step++) {
    const part = step / steps
    await touch('touchMove', { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part })
  }
  await touch('touchEnd')
}
