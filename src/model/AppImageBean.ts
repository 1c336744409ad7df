import { base64ToBytes, bytesToBase64 } from '../device/base64'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { type RecordOf, record, STRING } from '../qel/core/QELEnt'
import { compressImageInBytes, compressPhotoInBytes } from '../qel/media/QELMediaUtil'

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

/** A picture as it is sent: smaller, and a PNG, which its name tells as well. */
export async function appImageFromPicture(
  bytes: Uint8Array<ArrayBuffer>,
  filename: string | null = null,
): Promise<DataResult<AppImageBean>> {
  const picture = await compressImageInBytes(bytes)
  if (!picture.data) return failed(picture.message)
  return succeeded(
    AppImageEnt.newInstance({
      base64: bytesToBase64(picture.data),
      filename: filename && `${filename.replace(/(.)\.[^.]*$/, '$1')}.png`,
    }),
  )
}

/** A photo as drafts keep it. Whoever sends it makes the PNG that the server takes. */
export async function appImageFromPhoto(bytes: Uint8Array<ArrayBuffer>): Promise<DataResult<AppImageBean>> {
  const photo = await compressPhotoInBytes(bytes)
  return photo.data ? succeeded(AppImageEnt.newInstance({ base64: bytesToBase64(photo.data) })) : failed(photo.message)
}
