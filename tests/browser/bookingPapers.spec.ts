import type { Locator } from '@playwright/test'
import { expect, test } from './app'
import { choosePhoto, sizeOf, takePhoto } from './photos'

test('both sides of an identity card are photographed, and what is given up loses nothing', async ({ page }) => {
  await page.goto('/controls.html#IdentityCardPanel/NotScanned')
  await page.getByRole('button', { name: 'Scan NRIC' }).click()
  const sheet = page.getByRole('dialog', { name: 'Scan NRIC Card' })
  const crop = () => page.getByRole('button', { name: 'Done' }).click()
  const save = () => sheet.getByRole('button', { name: 'Save' }).screenshot({ animations: 'disabled' })

  const uncovered = await save()
  await sheet.getByRole('button', { name: 'Tap to scan the back' }).click()
  await page.getByRole('button', { name: 'Camera' }).waitFor()
  expect((await save()).equals(uncovered), 'the sheet lies below what opens over it').toBe(false)
  await choosePhoto(page, 'Camera', 'IMG_1.jpg', await takePhoto(page, { width: 4000, height: 3000 }))
  await crop()
  const back = sheet.getByRole('img', { name: 'Back of NRIC Card' })
  expect(await sizeOf(back)).toEqual([1080, 810])
  await expect(sheet.locator(':focus'), 'next to the button that the picture has replaced').toBeVisible()
  const file = await back.evaluate(async (image: HTMLImageElement) =>
    (await fetch(image.src)).arrayBuffer().then((bytes) => [...new Uint8Array(bytes, 0, 2)]),
  )
  expect(file, 'begins like a JPEG').toEqual([0xff, 0xd8])

  await sheet.getByRole('button', { name: 'Tap to scan the front' }).click()
  await choosePhoto(page, 'Gallery', 'Offer.pdf', Buffer.from('%PDF-1.4'))
  await expect(page.getByRole('status')).toHaveText('This file is not a picture.')
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await expect(back).toBeVisible()

  await sheet.getByRole('button', { name: 'Save' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByRole('button', { name: 'Scan the front' }), 'in the place of "Scan NRIC"').toBeFocused()
  await page.getByRole('button', { name: 'Back of NRIC Card' }).click()
  await page.getByRole('dialog', { name: 'Back of NRIC Card' }).getByRole('button').click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
  const missing = page.getByRole('button', { name: 'Scan the front of NRIC Card' })
  await expect(missing, 'a card on the grey panel').toHaveCSS('background-color', 'rgb(255, 255, 255)')
})

test('a signature is no larger than its strokes, on no paper', async ({ page }) => {
  await page.goto('/controls.html#showSignatureDialog/Signature')
  await page.getByRole('button', { name: 'Sign' }).click()
  const sheet = page.getByRole('dialog', { name: 'Signature' })
  await sheet.getByRole('button', { name: 'Confirm' }).click()
  await expect(sheet, 'an empty pad').toBeVisible()
  const pad = await sheet.getByRole('img', { name: 'Signature pad' }).boundingBox()
  if (!pad) throw new Error('The pad is not shown')

  await page.mouse.move(pad.x + 50, pad.y + 40)
  await page.mouse.down()
  await page.mouse.move(pad.x + 150, pad.y + 100, { steps: 10 })
  await page.mouse.move(pad.x + 150, pad.y - 30) // out of the pad, and back
  await page.mouse.move(pad.x + 130, pad.y + 60)
  await page.mouse.up()
  await sheet.getByRole('button', { name: 'Confirm' }).click()

  const picture = page.getByRole('img', { name: 'Signature', exact: true })
  expect(await sizeOf(picture)).toEqual([104, 64])
  const inks = await picture.evaluate((image: HTMLImageElement) => {
    const context = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D
    context.drawImage(image, 0, 0)
    return [...context.getImageData(2, 2, 1, 1).data, ...context.getImageData(100, 5, 1, 1).data]
  })
  expect(inks.slice(0, 3)).toEqual([0, 0, 0])
  expect(inks[3]).toBeGreaterThan(100)
  expect(inks.at(-1), 'nothing beside the strokes').toBe(0)
})

test('a tap on the pad is a dot, there and in the picture', async ({ page }) => {
  await page.goto('/controls.html#showSignatureDialog/Signature')
  await page.getByRole('button', { name: 'Sign' }).click()
  const sheet = page.getByRole('dialog', { name: 'Signature' })
  const pad = sheet.getByRole('img', { name: 'Signature pad' })
  const inkOf = (element: Locator) =>
    element.evaluate((drawn: HTMLCanvasElement | HTMLImageElement) => {
      const { width, height } = drawn
      const context = new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D
      context.drawImage(drawn, 0, 0)
      return context.getImageData(0, 0, width, height).data.filter((value, at) => at % 4 === 3 && value > 100).length
    })
  expect(await inkOf(pad)).toBe(0)
  await pad.click()
  expect(await inkOf(pad)).toBeGreaterThan(3)
  await sheet.getByRole('button', { name: 'Confirm' }).click()
  const picture = page.getByRole('img', { name: 'Signature', exact: true })
  expect(await sizeOf(picture)).toEqual([4, 4])
  expect(await inkOf(picture)).toBe(4)
})
