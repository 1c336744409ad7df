import { type JSONPiece, type JSONRoot, joinJSON } from './JSONPieces'
import type { JSONFile } from './JSONWorker'
import JSONWorker from './JSONWorker?worker&inline'

/**
 * The value of a large JSON file, undefined when it is none. A worker reads the text, and the page gets the value in
 * pieces, so that it can draw in between.
 */
export async function parseBesidePage(file: JSONFile): Promise<unknown> {
  const worker = new JSONWorker()
  const ask = (message: JSONFile | null) =>
    new Promise<JSONPiece | null>((resolve) => {
      worker.onmessage = ({ data }) => resolve(data)
      worker.onerror = () => resolve(null)
      worker.postMessage(message)
    })
  try {
    let root: JSONRoot = {}
    let next = ask(file)
    for (let piece = await next; piece; piece = await next) {
      next = ask(null) // The worker prepares it meanwhile.
      root = joinJSON(root, piece)
    }
    return root.value
  } finally {
    worker.terminate()
  }
}
