import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { NativePlugin, Platform } from './NativePlugin'

interface Pictures {
  /** What the camera sees, and what the user has in the gallery, where it lies in the phone's own format. */
  picture: Buffer
  /** In percent, of the last photo that was taken. */
  photoQuality?: number
}

/** HEIC, which web views do not read. */
export const PHONES_OWN = 'ftypheic'

/** After CameraPlugin and the libraries below it. */
export const camera = (pictures: Pictures, cache: string, platform: Platform): NativePlugin => ({
  takePhoto: ({ quality = 90 }: { quality?: number }) => {
    const path = join(cache, 'PIC_20270104_101500.jpg')
    writeFileSync(path, pictures.picture)
    pictures.photoQuality = quality
    return { uri: platform === 'ios' ? pathToFileURL(path).href : path, webPath: `/_capacitor_file_${path}` }
  },
  getPhoto: ({ source, resultType }: { source?: string; resultType?: string }) => {
    if (source !== 'PHOTOS') throw new Error('User cancelled photos app')
    if (resultType !== 'uri') throw new Error('Invalid resultType option')
    const path = join(cache, 'My picture.jpg')
    writeFileSync(path, pictures.picture)
    return { format: 'jpeg', path: pathToFileURL(path).href, webPath: `/_capacitor_file_${path}`, saved: false }
  },
})

/** After FilePickerPlugin: an iPhone's hands over a copy, and in the phone's own format unless it is told otherwise. */
export const filePicker = (pictures: Pictures, cache: string, platform: Platform): NativePlugin => ({
  pickImages: ({ skipTranscoding = true }: { skipTranscoding?: boolean }) => {
    const name = 'My picture.jpg'
    if (platform === 'android') {
      return { files: [{ name, path: 'content://media/42', webPath: '/_capacitor_content_/media/42' }] }
    }
    const folder = join(cache, crypto.randomUUID())
    mkdirSync(folder)
    writeFileSync(join(folder, name), skipTranscoding ? PHONES_OWN : pictures.picture)
    const path = pathToFileURL(join(folder, name))
    return { files: [{ name, path: path.href, webPath: `/_capacitor_file_${path.pathname}` }] }
  },
})
