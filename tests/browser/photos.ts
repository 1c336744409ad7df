import type { Locator, Page } from '@playwright/test'

interface Photo {
  readonly width: number
  readonly height: number
  /** How the camera was held, as its file tells: 6 is upright, a quarter turn from where the sensor's top is. */
  readonly orientation?: number
}

/** A photo whose left half is red and whose right half is blue, as the sensor saw it. */
export async function takePhoto(page: Page, { width, height, orientation }: Photo): Promise<Buffer> {
  const base64 = await page.evaluate(
    async ([width, height]) => {
      const canvas = Object.assign(document.createElement('canvas'), { width, height })
      const context = canvas.getContext('2d') as CanvasRenderingContext2D
      context.fillStyle = '#f00'
      context.fillRect(0, 0, width / 2, height)
      context.fillStyle = '#00f'
      context.fillRect(width / 2, 0, width / 2, height)
      return canvas.toDataURL('image/jpeg').replace(/.*,/, '')
    },
    [width, height] as const,
  )
  const jpeg = Buffer.from(base64, 'base64')
  if (!orientation) return jpeg
  // An Exif block with one entry, right after the file's first mark.
  const entry = Buffer.from(
    'ffe1 0022 457869660000 4d4d002a00000008 0001 0112 0003 00000001 0000 0000 00000000'.replaceAll(' ', ''),
    'hex',
  )
  entry.writeUInt16BE(orientation, 28)
  return Buffer.concat([jpeg.subarray(0, 2), entry, jpeg.subarray(2)])
}

/** Presses a button that opens the phone's camera or files, and hands it a file. */
export async function choosePhoto(page: Page, button: string, name: string, buffer: Buffer) {
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: button }).click()
  await (await chooser).setFiles({ name, mimeType: 'application/octet-stream', buffer })
}

/** The picture's own size, whatever it is shown in. */
export const sizeOf = (image: Locator) =>
  image.evaluate(async (element: HTMLImageElement) => {
    await element.decode() // it may be shown before it is read
    return [element.naturalWidth, element.naturalHeight]
  })
