import type { DatabaseFiles } from './DatabaseFiles'
import { withClosedFile } from './SQLiteBrowser'

// The databases themselves are in the hands of the worker. It takes nothing else among them.
const isDatabase = (name: string) => !name.endsWith('.aes')

export const read: DatabaseFiles['read'] = async (name) => {
  if (isDatabase(name)) return withClosedFile(name, 'read')
  try {
    const file = await (await folder()).getFileHandle(name)
    return new Uint8Array(await (await file.getFile()).arrayBuffer())
  } catch (error) {
    if ((error as Error).name === 'NotFoundError') return null
    throw error
  }
}

export const write: DatabaseFiles['write'] = async (name, bytes) => {
  if (isDatabase(name)) return withClosedFile(name, 'write', bytes)
  const file = await (await folder()).getFileHandle(name, { create: true })
  // What is written takes the file's place when it is closed.
  const writing = await file.createWritable()
  await writing.write(bytes)
  await writing.close()
}

export const remove: DatabaseFiles['remove'] = async (name) => {
  if (isDatabase(name)) return withClosedFile(name, 'remove')
  await (await folder()).removeEntry(name)
}

const folder = () => navigator.storage.getDirectory()
