import { onPhone, platformName } from './platform'

export type FileSource = 'camera' | 'gallery' | 'files'

/** Lets the user take a photo or choose a file; null when nothing was chosen. Fails where the device refuses. */
export function pickFile(source: FileSource): Promise<File | null> {
  return onPhone ? pickOnPhone(source) : pickInBrowser(source)
}

const CANCELLED = /cancell?ed/i

async function pickOnPhone(source: FileSource): Promise<File | null> {
  try {
    return source === 'camera' ? await takePhoto() : await chooseFile(source)
  } catch (error) {
    // Both plugins report it as an error when the user thinks better of it.
    if (error instanceof Error && CANCELLED.test(error.message)) return null
    throw error
  }
}

async function takePhoto(): Promise<File> {
  const { Camera } = await import('@capacitor/camera')
  // On iPhones these are not the defaults that the documentation names.
  const { webPath = '', uri } = await Camera.takePhoto({ quality: 100, correctOrientation: true })
  return readFile(webPath, webPath.replace(/.*\//, ''), uri)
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
  return readFile(file.webPath, file.name, platformName === 'ios' ? file.path : undefined)
}

/** Removes the phone's file, if it is named, once it is read: nobody else does, and it may show an identity card. */
async function readFile(webPath: string, name: string, toRemove?: string): Promise<File> {
  try {
    const answer = await fetch(webPath)
    return new File([await answer.blob()], name)
  } finally {
    if (toRemove) await removeFile(toRemove)
  }
}

async function removeFile(uri: string): Promise<void> {
  const { Filesystem } = await import('@capacitor/filesystem')
  const path = uri.startsWith('/') ? `file://${uri}` : uri // Android names the bare path
  await Filesystem.deleteFile({ path }).catch(() => {}) // What was read counts; the phone clears the folder in time.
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
