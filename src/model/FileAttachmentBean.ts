/** A file that is at hand, such as the profile picture. */
export interface FileAttachmentBean {
  readonly bytes: Uint8Array<ArrayBuffer>
  readonly filename: string | null
}
