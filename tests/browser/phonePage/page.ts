import { secureStore } from '../../../src/device/SecureStore'

/** All that the app has stored on a phone. */
export interface PhoneState {
  readonly texts: Record<string, string>
  readonly secrets: Record<string, string>
  /** Files by their paths, as data URLs. */
  readonly files: Record<string, string>
}

const SECRETS = ['access_token', 'profile_key']

const phone = {
  async take(): Promise<PhoneState> {
    const secrets: Record<string, string> = {}
    for (const name of SECRETS) secrets[name] = (await secureStore.get(name)) ?? ''
    const files: Record<string, string> = {}
    await readFiles(await navigator.storage.getDirectory(), '', files)
    return { texts: { ...localStorage }, secrets, files }
  },

  async fill({ texts, secrets, files }: PhoneState): Promise<void> {
    for (const [key, text] of Object.entries(texts)) localStorage.setItem(key, text)
    for (const [name, text] of Object.entries(secrets)) await secureStore.set(name, text)
    await Promise.all(Object.entries(files).map(([path, url]) => writeFile(path.split('/'), url)))
  },
}
export type Phone = typeof phone

async function readFiles(folder: FileSystemDirectoryHandle, path: string, files: Record<string, string>) {
  for await (const [name, entry] of folder) {
    if (entry.kind === 'directory') await readFiles(entry as FileSystemDirectoryHandle, `${path}${name}/`, files)
    else files[path + name] = await dataURL(await (entry as FileSystemFileHandle).getFile())
  }
}

function dataURL(file: Blob): Promise<string> {
  return new Promise((resolve) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.readAsDataURL(file)
  })
}

async function writeFile(path: string[], url: string) {
  let folder = await navigator.storage.getDirectory()
  for (const name of path.slice(0, -1)) folder = await folder.getDirectoryHandle(name, { create: true })
  const file = await folder.getFileHandle(path.at(-1) ?? '', { create: true })
  const writing = await file.createWritable()
  await writing.write(await (await fetch(url)).blob())
  await writing.close()
}

Object.assign(window, { phone })
