import { base64ToBytes, bytesToBase64 } from '../device/base64'
import type { FileAttachmentBean } from '../model/FileAttachmentBean'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { compressImageInBytes } from '../qel/media/QELMediaUtil'

const PROFILE_IMAGE = 'profileImage'

/** Sharp at the largest size that it is shown in. It is read at every start, so it is to be small. */
const LONG_SIDE = 480

let read: { readonly text: string; readonly photo: FileAttachmentBean | null } | null = null

/** The photo that the user chose for the app, null when there is none. What shows it follows its changes. */
export function getUserProfileImage(): FileAttachmentBean | null {
  const text = QELSharedPref.get().getString(PROFILE_IMAGE)
  if (read?.text !== text) read = { text, photo: decode(text) }
  return read.photo
}

function decode(text: string): FileAttachmentBean | null {
  try {
    return text ? { bytes: base64ToBytes(text), filename: null } : null
  } catch (error) {
    logQEL('ProfileImage', `The photo cannot be read : ${errorText(error)}`)
    return null
  }
}

/** Keeps another photo, on this device only. */
export async function updateUserProfileImage({ bytes }: FileAttachmentBean): Promise<DataResult<unknown>> {
  const picture = await compressImageInBytes(bytes, LONG_SIDE)
  if (!picture.data) return picture
  try {
    await QELSharedPref.get().save(PROFILE_IMAGE, bytesToBase64(picture.data))
    return succeeded()
  } catch (error) {
    return failed(`The photo could not be kept. Error: ${errorText(error)}`)
  }
}

export function clearProfileImage(): Promise<void> {
  return QELSharedPref.get().remove(PROFILE_IMAGE)
}
