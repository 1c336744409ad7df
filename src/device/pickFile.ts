import type { DeleteFileOptions } from '@capacitor/filesystem'
import { onPhone, platformName } from './platform'

export type FileSource = 'camera' | 'gallery' | 'files'

/** The user may have the file, but the device cannot read it. The message tells the user why. */
export class UnreadableFile extends Error {}

/** Lets the user take a photo or choose a file; null when nothing was chosen. Fails where the device refuses. */
export function pickFile(source: FileSource): Promise<File | null> {
  return onPhone ? pickOnPhone(source) : pickInBrowser(source)
}

async function pickOnPhone(source: FileSource): Promise<File | null> {
  try {
    if (source === 'camera') return await takePhoto()
    return source === 'gallery' && platformName === 'android' ? await choosePicture() : await chooseFile(source)
  } catch (error) {
    const message = error instanceof Error ? error.message : ''
    // Both plugins report it as an error when the user thinks better of it.
    if (/cancell?ed/i.test(message)) return null
    if (/out of memory/i.test(message)) throw new UnreadableFile('This picture is too large.', { cause: error })
    if (/unable to process|no such image/i.test(message)) {
      throw new UnreadableFile('This picture cannot be read.', { cause: error })
    }
    throw error
  }
}

async function takePhoto(): Promise<File> {
  const { Camera } = await import('@capacitor/camera')
  // On iPhones these are not the defaults that the documentation names.
  const { webPath = '', uri } = await Camera.takePhoto({ quality: 100, correctOrientation: true })
  return readFile(webPath, nameOf(webPath), uri ? { path: fileAddress(uri) } : undefined)
}

/**
 * Web views on Android read no HEIC, in which some phones store photos. This outdated call has the phone itself read the
 * picture; the newer one hands over the user's file. What it leaves in the cache is a copy.
 */
async function choosePicture(): Promise<File> {
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera')
  const { Directory } = await import('@capacitor/filesystem')
  const options = { source: CameraSource.Photos, resultType: CameraResultType.Uri, quality: 100 }
  const { webPath = '' } = await Camera.getPhoto(options)
  const name = nameOf(webPath)
  return readFile(webPath, name, { directory: Directory.Cache, path: name })
}

async function chooseFile(source: FileSource): Promise<File> {
  const { FilePicker } = await import('@capawesome/capacitor-file-picker')
  const { files } =
    source === 'gallery'
      ? await FilePicker.pickImages({ limit: 1, skipTranscoding: false }) // JPEG in place of what only iPhones read
      : await FilePicker.pickFiles({ limit: 1 })
  const [file] = files
  if (!file?.webPath) throw new Error('The picker handed back no file')
  // An iPhone hands over a copy. On Android it is the user's own file, and stays.
  const copy = platformName === 'ios' && file.path ? { path: fileAddress(file.path) } : undefined
  return readFile(file.webPath, file.name, copy)
}

const nameOf = (path: string) => path.replace(/.*\//, '')
/** Android names the bare path. */
const fileAddress = (path: string) => (path.startsWith('/') ? `file://${path}` : path)

/** Removes the phone's copy, if there is one, once it is read: nobody else does, and it may show an identity card. */
async function readFile(webPath: string, name: string, copy?: DeleteFileOptions): Promise<File> {
  try {
    const answer = await fetch(webPath)
    return new File([await answer.blob()], name)
  } finally {
    if (copy) await removeFile(copy)
  }
}

async function removeFile(file: DeleteFileOptions): Promise<void> {
  const { Filesystem } = await import('@capacitor/filesystem')
  await Filesystem.deleteFile(file).catch(() => {}) // What was read counts; the phone clears the folder in time.
}

/**
 * Android may end the app while the camera lies over it. Nobody learns of that photo any more: it stays in the folder
 * that the camera's plugin uses, which is the app's whole cache.
 */
export async function removeLostPhotos(): Promise<void> {
  if (platformName !== 'android') return
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const directory = Directory.Cache
  // What cannot be removed is tried again at the next start.
  const { files } = await Filesystem.readdir({ directory, path: '' }).catch(() => ({ files: [] }))
  const photos = files.filter(({ name }) => /\.jpe?g$/i.test(name))
  await Promise.all(photos.map(({ name }) => Filesystem.deleteFile({ directory, path: name }).catch(() => {})))
}

function pickInBrowser(source: FileSource): Promise<File | null> {
  const input = document.createElement('input')
  input.type = 'file'
  if (source !== 'files') input.accept = 'image/*'
  if (source === 'camera') input.capture = 'environment'
  return new Promise((resolve) => {
    input.onchange = () => resolve(input.files?.[0] ?? null)
    input.oncancel = () => resolve(null)
    input.click()
  })
}
