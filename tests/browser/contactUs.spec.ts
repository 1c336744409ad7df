import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { openMore } from './openMore'

test.beforeEach(async ({ page }) => {
  await openMore(page)
  await page.getByRole('button', { name: 'Contact Us' }).click()
})

const submit = (page: Page) => page.getByRole('button', { name: 'Submit' }).click()

async function write(page: Page) {
  await page.getByLabel('Title').fill('Prices')
  await page.getByLabel('Details').fill('The road tax is missing.')
}

async function attach(page: Page, name: string) {
  await page.getByRole('button', { name: 'Upload Attachment' }).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Upload Document' }).click()
  await (await chooser).setFiles({ name, mimeType: 'application/octet-stream', buffer: Buffer.from('content') })
}

test('an empty form names what is missing, one thing at a time', async ({ page, server }) => {
  await submit(page)
  await expect(page.getByRole('status')).toHaveText('Please enter the title')
  await page.getByLabel('Title').fill('Prices')
  await submit(page)
  await expect(page.getByRole('status')).toContainText('Please enter some detail')
  expect(await server.data('contactRequests')).toEqual([])
})

const messages = [
  { about: 'feedback', steps: [], sent: { types: 'feedback', supportType: '' } },
  { about: 'support', steps: ['Request Support'], sent: { types: 'support', supportType: '' } },
  {
    about: 'support of a category',
    steps: ['Request Support', 'Booking'],
    sent: { types: 'support', supportType: 'Booking' },
  },
  {
    about: 'feedback after all',
    steps: ['Request Support', 'Booking', 'General Feedback / Enquiry'],
    sent: { types: 'feedback', supportType: '' },
  },
]

for (const { about, steps, sent } of messages) {
  test(`${about} arrives, and the screen closes`, async ({ page, server }) => {
    for (const step of steps) {
      if (step === 'Booking') await page.getByLabel('Category').selectOption(step)
      else await page.getByLabel(step).check()
    }
    await write(page)
    await submit(page)
    await expect(page.getByRole('dialog', { name: 'Submission Success' })).toBeVisible()
    await expect(page.getByRole('heading', { name: 'Contact Us' })).toHaveCount(0)
    const message = { title: 'Prices', message: 'The road tax is missing.', attachment: null }
    expect(await server.data('contactRequests')).toMatchObject([{ ...message, ...sent }])
  })
}

test('a refused message says why, and stays with its file', async ({ page, server }) => {
  await write(page)
  await attach(page, 'photo.jpg.txt')
  await expect(page.getByRole('status')).toHaveText('Chosen file type is not supported.')
  await attach(page, 'Cover Note.PDF')
  await expect(page.getByText('Cover Note.PDF')).toBeVisible()

  await server.answers({ path: 'submitContactUs', body: { success: false, message: 'The office is closed' } })
  await submit(page)
  const dialog = page.getByRole('dialog')
  await expect(dialog).toContainText('API Error')
  await expect(dialog).toContainText('The office is closed')
  await dialog.getByRole('button', { name: 'OK' }).click()

  await expect(page.getByLabel('Title')).toHaveValue('Prices')
  await submit(page)
  await expect(page.getByRole('dialog', { name: 'Submission Success' })).toBeVisible()
  expect(await server.data('contactRequests')).toMatchObject([{ title: 'Prices', attachment: 'Cover Note.PDF' }])
})
