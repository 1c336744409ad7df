import type { Locator, Page } from '@playwright/test'
import { expect, test } from './app'
import { drag } from './drag'
import { choosePhoto, sizeOf, takePhoto } from './photos'

const colorAt = (image: Locator, x: number, y: number) =>
  image.evaluate(
    (element: HTMLImageElement, [x, y]) => {
      const context = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D
      context.drawImage(element, -x * element.naturalWidth, -y * element.naturalHeight)
      const [red = 0, , blue = 0] = context.getImageData(0, 0, 1, 1).data
      return red > blue ? 'red' : 'blue'
    },
    [x, y] as const,
  )

test.describe('an attachment', () => {
  test.beforeEach(async ({ page }) => {
    await page.goto('/controls.html#AppAttachmentField/Empty')
    await page.getByRole('button', { name: 'Upload Attachment' }).click()
  })

  const photos = [
    { about: 'a large photo is made smaller', photo: { width: 2400, height: 1800 }, size: [1080, 810] },
    { about: 'a small one is not enlarged', photo: { width: 300, height: 200 }, size: [300, 200] },
    {
      about: 'a photo taken upright stands upright',
      photo: { width: 1600, height: 1200, orientation: 6 },
      size: [810, 1080],
    },
  ]
  for (const { about, photo, size } of photos) {
    test(`${about}, and is a PNG by name and content`, async ({ page }) => {
      await choosePhoto(page, 'Upload Photo', 'IMG.0042.jpeg', await takePhoto(page, photo))
      await expect(page.getByText('IMG.0042.png')).toBeVisible()
      const image = page.getByRole('img', { name: 'Attachment' })
      await expect(image).toHaveAttribute('src', /^data:image\/png;base64,iVBORw0KGgo/)
      expect(await sizeOf(image)).toEqual(size)
      expect(await colorAt(image, 0.2, 0.2)).toBe('red')
      expect(await colorAt(image, 0.8, 0.2)).toBe(photo.orientation ? 'red' : 'blue')
    })
  }

  test('a file that is no picture is refused, and another one can be chosen', async ({ page }) => {
    await choosePhoto(page, 'Upload Photo', 'IMG_1.jpg', Buffer.from('no picture'))
    await expect(page.getByRole('status')).toHaveText('This file is not a picture.')
    await choosePhoto(page, 'Upload Photo', 'IMG_2.jpg', await takePhoto(page, { width: 30, height: 20 }))
    await expect(page.getByText('IMG_2.png')).toBeVisible()
  })

  test('a document stays as it is, and can be taken away', async ({ page }) => {
    const bytes = Buffer.from(Array.from({ length: 70_000 }, (_, at) => at % 251))
    await choosePhoto(page, 'Upload Document', 'Scan.png', bytes)
    await expect(page.locator('img')).toHaveAttribute('src', `data:image/png;base64,${bytes.toString('base64')}`)
    await page.getByRole('button', { name: 'Remove Attachment' }).click()
    await expect(page.getByRole('button', { name: 'Upload Attachment' })).toBeVisible()
  })

  test('a file of another kind is not taken', async ({ page }) => {
    await choosePhoto(page, 'Upload Document', 'Prices.xlsx', Buffer.from('cells'))
    await expect(page.getByRole('status')).toHaveText('Chosen file type is not supported.')
    await expect(page.getByRole('button', { name: 'Upload Attachment' })).toBeVisible()
  })
})

test.describe('a document photo', () => {
  test.beforeEach(async ({ page }) => {
    await page.goto('/controls.html#SelectImageDialog/Document')
    await page.getByRole('button', { name: 'Open' }).click()
  })
  const cropping = (page: Page) => page.getByRole('dialog', { name: 'Crop photo' })

  test('is cut out by touch', async ({ page }) => {
    await choosePhoto(page, 'Camera', 'IMG_1.jpg', await takePhoto(page, { width: 2000, height: 1000 }))
    const whole = await page.getByRole('button', { name: 'Frame' }).boundingBox()
    if (!whole) throw new Error('The frame is not shown')
    await page.getByRole('button', { name: 'Top left corner' }).hover()
    await page.mouse.down()
    const middle = { x: whole.x + whole.width / 2, y: whole.y + whole.height / 2 }
    await page.mouse.move(middle.x, middle.y)
    await drag(page, middle, { x: middle.x + 50, y: middle.y }) // another finger comes and goes
    await page.mouse.move(whole.x + whole.width * 0.75, middle.y, { steps: 5 })
    await page.mouse.up()
    await page.getByRole('button', { name: 'Done' }).click()

    const photo = page.getByRole('img', { name: 'Cropped photo' })
    const [width = 0, height = 0] = await sizeOf(photo)
    expect(Math.abs(width - 500)).toBeLessThan(10)
    expect(Math.abs(height - 500)).toBeLessThan(10)
    expect(await colorAt(photo, 0.1, 0.5)).toBe('blue')
  })

  test('is cut out by keyboard', async ({ page }) => {
    await choosePhoto(page, 'Gallery', 'IMG_1.jpg', await takePhoto(page, { width: 1000, height: 500 }))
    await page.getByRole('button', { name: 'Square' }).press('Enter')
    await page.getByRole('button', { name: 'Frame' }).focus()
    for (let step = 0; step < 20; step++) await page.keyboard.press('ArrowLeft')
    await page.getByRole('button', { name: 'Done' }).press('Enter')

    const photo = page.getByRole('img', { name: 'Cropped photo' })
    expect(await sizeOf(photo)).toEqual([500, 500])
    expect(await colorAt(photo, 0.9, 0.5)).toBe('red')
  })

  test('can be given up step by step', async ({ page }) => {
    await choosePhoto(page, 'Gallery', 'IMG_1.jpg', await takePhoto(page, { width: 100, height: 50 }))
    await cropping(page).getByRole('button', { name: 'Cancel' }).click()
    await choosePhoto(page, 'Gallery', 'IMG_2.jpg', Buffer.from('no picture'))
    await expect(page.getByRole('status')).toHaveText('This file is not a picture.')
    await expect(cropping(page)).toHaveCount(0)
    await page.getByRole('button', { name: 'Camera' }).hover() // once taps are taken again
    await page.mouse.click(5, 5)
    await expect(page.getByRole('dialog')).toHaveCount(0)
    await expect(page.getByRole('img')).toHaveCount(0)
  })

  test('needs a permission that the user is told of', async ({ page }) => {
    await page.evaluate(() => {
      HTMLInputElement.prototype.click = () => {
        throw new DOMException('Denied', 'NotAllowedError')
      }
    })
    await page.getByRole('button', { name: 'Camera' }).click()
    await expect(page.getByRole('status')).toHaveText('Please allow permission to proceed.')
    await expect(page.getByRole('dialog')).toHaveCount(0)
  })
})

test('a new profile picture takes the place of the initials', async ({ page }) => {
  await page.goto('/controls.html#AppAvatar/Editable')
  const avatar = page.getByRole('button', { name: 'Change profile picture' })
  await expect(avatar).toHaveText('NA')
  await avatar.click()
  await choosePhoto(page, 'Gallery', 'Me.jpg', await takePhoto(page, { width: 1200, height: 2400 }))
  await expect(avatar).toHaveText('')
  await expect.poll(() => sizeOf(avatar.locator('img'))).toEqual([540, 1080])
  expect(await avatar.locator('img').boundingBox()).toEqual(await avatar.boundingBox())
})

test('a picture from the network shows that it is loading, then itself or that it is missing', async ({ page }) => {
  let answer = () => {}
  await page.route('**/favicon.svg', async (route) => {
    await new Promise<void>((resolve) => {
      answer = resolve
    })
    await route.continue()
  })
  await page.goto('/controls.html#QELImage/Loaded', { waitUntil: 'commit' })
  const place = page.locator('[data-sample] [aria-busy]')
  await expect(place).toHaveAttribute('aria-busy', 'true')
  answer()
  await expect(place).toHaveAttribute('aria-busy', 'false')
  await expect(page.getByRole('img', { name: "The maker's mark" })).toHaveCSS('opacity', '1')

  await page.goto('/controls.html#QELImage/Failed')
  await expect(page.locator('svg').and(page.getByRole('img', { name: 'A car' }))).toBeVisible()
})
