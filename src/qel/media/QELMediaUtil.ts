import { type DataResult, failed, succeeded } from '../core/DataResult'
import { errorText, logQEL } from '../core/logQEL'

const TAG = 'QELMediaUtil'

/** The longer side of a picture that is sent, in pixels. */
const LONG_SIDE = 1080
const PHOTO_QUALITY = 0.85
const NO_PICTURE = 'This file is not a picture.'

export interface Size {
  readonly width: number
  readonly height: number
}

/** A part of a picture, in its pixels. */
export interface Area extends Size {
  readonly x: number
  readonly y: number
}

type Bytes = Uint8Array<ArrayBuffer>

/** The size that a picture is sent in. A small one keeps its own. */
export function getCompressRatioSize({ width, height }: Size, longSide = LONG_SIDE): Size {
  const scale = Math.min(1, longSide / Math.max(width, height))
  return { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) }
}

/** Makes a picture small enough to send, and a PNG. It stands upright and carries no place or time any more. */
export function compressImageInBytes(bytes: Bytes, longSide = LONG_SIDE): Promise<DataResult<Bytes>> {
  return shrink(bytes, 'image/png', longSide)
}

/** The same as a JPEG of good quality, a tenth of the size: for photos that the device keeps for long. */
export function compressPhotoInBytes(bytes: Bytes): Promise<DataResult<Bytes>> {
  return shrink(bytes, 'image/jpeg', LONG_SIDE)
}

/** Cuts a part out of a picture, in full size and quality. */
export function cropImageInBytes(bytes: Bytes, area: Area): Promise<DataResult<Bytes>> {
  const size = { width: Math.max(1, Math.round(area.width)), height: Math.max(1, Math.round(area.height)) }
  return redraw(bytes, 'image/jpeg', () => ({ area, size }))
}

type PictureType = 'image/png' | 'image/jpeg'

function shrink(bytes: Bytes, type: PictureType, longSide: number): Promise<DataResult<Bytes>> {
  const plan = (picture: Size) => ({ area: { x: 0, y: 0, ...picture }, size: getCompressRatioSize(picture, longSide) })
  return redraw(bytes, type, plan, PHOTO_QUALITY)
}

async function redraw(
  bytes: Bytes,
  type: PictureType,
  plan: (picture: Size) => { area: Area; size: Size },
  quality = 1,
): Promise<DataResult<Bytes>> {
  const picture = await decode(new Blob([bytes])).catch(() => null)
  if (!picture) return failed(NO_PICTURE)
  try {
    const { area, size } = plan({ width: picture.width, height: picture.height })
    const canvas = document.createElement('canvas')
    Object.assign(canvas, size)
    const context = canvas.getContext('2d')
    if (!context) return failed('This picture is too large.')
    if (type === 'image/jpeg') {
      context.fillStyle = '#fff' // what is transparent would become black
      context.fillRect(0, 0, size.width, size.height)
    }
    context.imageSmoothingQuality = 'high'
    context.drawImage(picture, area.x, area.y, area.width, area.height, 0, 0, size.width, size.height)
    const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
    if (!file) return failed('This picture is too large.')
    logQEL(TAG, `Made a picture of ${bytes.length} bytes one of ${file.size}`)
    return succeeded(new Uint8Array(await file.arrayBuffer()))
  } catch (error) {
    logQEL(TAG, `Failed to redraw a picture with error : ${errorText(error)}`)
    return failed('This picture cannot be read.')
  } finally {
    if ('close' in picture) picture.close()
  }
}

/**
 * Decodes a picture as its camera was held. Older iPhones, which have no OffscreenCanvas either, turn photos upright
 * for elements only; for all others a bitmap keeps the decoding off the main thread.
 */
async function decode(file: Blob): Promise<ImageBitmap | HTMLImageElement> {
  if ('OffscreenCanvas' in window) return createImageBitmap(file)
  const image = new Image()
  image.src = URL.createObjectURL(file)
  try {
    await image.decode()
    return image
  } finally {
    URL.revokeObjectURL(image.src)
  }
}
