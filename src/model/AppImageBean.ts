import { base64ToBytes } from '../qel/core/base64'
import { type RecordOf, record, STRING } from '../qel/core/QELEnt'

/** A picture or another file as it is kept in drafts and sent to the server. */
export const AppImageEnt = record('AppImageBean', {
  base64: STRING,
  filename: STRING,
})
export interface AppImageBean extends RecordOf<typeof AppImageEnt> {}

/** The file itself, null when there is none. Throws when the text is damaged. */
export function bytesOfAppImage(image: AppImageBean): Uint8Array<ArrayBuffer> | null {
  return image.base64 ? base64ToBytes(image.base64) : null
}
