import { base64ToBytes, bytesToBase64 } from '../device/base64'

/** A file that is at hand, such as the profile picture. */
export interface FileAttachmentBean {
  readonly bytes: Uint8Array<ArrayBuffer>
  readonly filename: string | null
}

/** Throws when the text is no base64. */
export function fileAttachmentFromBase64(base64: string): FileAttachmentBean {
  return { bytes: base64ToBytes(base64), filename: null }
}

export function base64OfFileAttachment(file: FileAttachmentBean): string {
  return bytesToBase64(file.bytes)
}
