import { cutJSON, type JSONPiece } from './JSONPieces'
import { readText } from './readText'

export interface JSONFile {
  readonly file: Blob
  readonly contentType: string
}

let pieces: Iterator<JSONPiece> | undefined

// The first message brings the file. Each gets the next piece as its answer, and null after the last one.
self.onmessage = async ({ data }: MessageEvent<JSONFile | null>) => {
  try {
    if (data) pieces = cutJSON(JSON.parse(await readText(data.file, data.contentType)))
    self.postMessage(pieces?.next().value ?? null)
  } catch {
    self.postMessage(null) // It is no JSON.
  }
}
