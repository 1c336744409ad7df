import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { openHome } from './openHome'
import { press } from './press'
import { signIn, signOut } from './signIn'

/** Overwrites a part of the database, from one share of its length to another, while the app is closed. */
async function damage(page: Page, from: number, to: number) {
  await page.goto(process.env.PHONE_PAGE ?? '')
  await page.evaluate(
    async ([from, to]) => {
      const state = await window.phone.take()
      for (const [path, url] of Object.entries(state.files)) {
        const bytes = new Uint8Array(await (await fetch(url)).arrayBuffer())
        const HEAD = 4096 // of the browser's engine, with the name
        if (!new TextDecoder().decode(bytes.subarray(0, HEAD)).startsWith('/davavor.db\0')) continue
        bytes.fill(7, HEAD + from * (bytes.length - HEAD), HEAD + to * (bytes.length - HEAD))
        const text = Array.from(bytes, (byte) => String.fromCharCode(byte)).join('')
        await window.phone.fill({ texts: {}, secrets: {}, files: { [path]: `data:;base64,${btoa(text)}` } })
      }
    },
    [from, to] as const,
  )
  await page.goto('/')
}

test('with a damaged database the user can begin anew, and is told what that costs', async ({ page }) => {
  await openHome(page)
  await damage(page, 0, 0.01)
  await expect(page.getByRole('alert')).toContainText('Drafts and the messages under "General"')
  await page.getByRole('button', { name: 'Try Again' }).click()
  await page.getByRole('button', { name: 'Begin Anew' }).click()
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
})

test('damage that shows only at work is told there', async ({ page }) => {
  await openHome(page)
  await damage(page, 0.3, 1)
  const question = page.getByRole('dialog', { name: 'Damaged Data' })
  await expect(question).toContainText('Drafts and the messages under "General"')
  await question.getByRole('button', { name: 'Begin Anew' }).click()
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
  await expect(question).toBeHidden()
  await page.getByRole('button', { name: 'Contacts' }).click()
  await expect(page.getByRole('listitem').first()).toBeVisible()
})

test('damaged data of one user does not keep out the next', async ({ page }) => {
  await openHome(page)
  await damage(page, 0.3, 1)
  await press(page, 'Later')
  await signOut(page)
  await signIn(page, '930113011144')
  await press(page, 'Begin Anew')
  await signIn(page, '930113011144')
  await expect(page.getByRole('heading', { name: 'Teoh Li Shan' })).toBeVisible()
})
