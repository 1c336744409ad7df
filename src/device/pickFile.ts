import { onPhone } from './platform'

export type FileSource = 'camera' | 'gallery' | 'files'

/** Lets the user take a photo or choose a file; null when nothing was chosen. Fails where the device refuses. */
export function pickFile(source: FileSource): Promise<File | null> {
  return onPhone ? pickOnPhone(source) : pickInBrowser(source)
}

const CANCELLED = /cancell?ed/i

async function pickOnPhone(source: FileSource): Promise<File | null> {
  try {
    const { path, name } = source === 'camera' ? await takePhoto() : await chooseFile(source)
    const answer = await fetch(path)
    return new File([await answer.blob()], name)
  } catch (error) {
    // Both plugins report it as an error when the user thinks better of it.
    if (error instanceof Error && CANCELLED.test(error.message)) return null
    throw error
  }
}

async function takePhoto() {
  const { Camera } = await import('@capacitor/camera')
  // On iPhones these are not the defaults that the documentation names.
  const { webPath = '' } = await Camera.takePhoto({ quality: 100, correctOrientation: true })
  return { path: webPath, name: webPath.replace(/.*\//, '') }
}

async function chooseFile(source: FileSource) {
  const { FilePicker } = await import('@capawesome/capacitor-file-picker')
  const { files } =
    source === 'gallery'
      ? await FilePicker.pickImages({ limit: 1, skipTranscoding: false }) // JPEG in place of what only iPhones read
      : await FilePicker.pickFiles({ limit: 1 })
  const [file] = files
  if (!file?.webPath) throw new Error('The picker handed back no file')
  return { path: file.webPath, name: file.name }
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
