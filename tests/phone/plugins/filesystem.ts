import { readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { NativePlugin } from './NativePlugin'

interface Place {
  path: string
  directory?: string
}

/** After FilesystemPlugin. `folders` has the phone's places by the names that the plugin gives them. */
export function filesystem(folders: Record<string, string>): NativePlugin {
  const find = ({ path, directory }: Place) => {
    if (!directory) return fileURLToPath(path)
    const folder = folders[directory]
    if (!folder) throw new Error(`Invalid ${path} path.`)
    return join(folder, path)
  }
  return {
    readdir: (place: Place) => ({ files: readdirSync(find(place)).map((name) => ({ name })) }),
    readFile: (place: Place) => ({ data: readFileSync(find(place), 'base64') }),
    writeFile: (place: Place & { data: string }) => writeFileSync(find(place), place.data, 'base64'),
    rename: ({ directory, from, to }: { directory?: string; from: string; to: string }) =>
      renameSync(find({ directory, path: from }), find({ directory, path: to })),
    deleteFile: (place: Place) => rmSync(find(place)),
  }
}
