import { Directory, Filesystem } from '@capacitor/filesystem'
import { base64ToBytes, bytesToBase64 } from './base64'
import type { DatabaseFiles } from './DatabaseFiles'
import { platformName } from './platform'

const directory = Directory.Library
/** Where the database plugin keeps its files, seen from there. */
const FOLDER = platformName === 'ios' ? 'CapacitorDatabase' : '../databases'

export const read: DatabaseFiles['read'] = async (name) => {
  // On iOS the error does not tell a missing file from one that cannot be read.
  const { files } = await Filesystem.readdir({ directory, path: FOLDER })
  if (!files.some((file) => file.name === fileName(name))) return null
  const { data } = await Filesystem.readFile({ directory, path: pathOf(name) })
  return base64ToBytes(data as string)
}

export const write: DatabaseFiles['write'] = async (name, bytes) => {
  const from = `${pathOf(name)}.new`
  await Filesystem.writeFile({ directory, path: from, data: bytesToBase64(bytes) })
  await Filesystem.rename({ directory, from, to: pathOf(name) })
}

export const remove: DatabaseFiles['remove'] = async (name) => {
  await Filesystem.deleteFile({ directory, path: `${pathOf(name)}-journal` }).catch(() => {}) // mostly there is none
  await Filesystem.deleteFile({ directory, path: pathOf(name) })
}

const pathOf = (name: string) => `${FOLDER}/${fileName(name)}`

/** The database plugin has an ending of its own. */
function fileName(name: string): string {
  return name.endsWith('.aes') ? name : `${name.replace(/\.db$/, '')}SQLite.db`
}
