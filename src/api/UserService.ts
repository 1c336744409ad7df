import type { FileAttachmentBean } from '../model/FileAttachmentBean'
import { type DataResult, failed } from '../qel/core/DataResult'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { compressImageInBytes } from '../qel/media/QELMediaUtil'
import { php } from './AppWebService'
import {
  CheckSignatureEnt,
  type ContactUs,
  ContactUsEnt,
  type ContactUsRequest,
  GetSettingResponseEnt,
  UpdateSettingRequestEnt,
} from './account'
import { appendPicture } from './appendPicture'

const NOTIFICATIONS = 'notification_pref'
/** A message to the office travels in the address as well, where many servers take no more than 8 KB in all. */
const LONGEST_MESSAGE = 7500

/** The signed-in user's own settings, signature and messages to the office. */
export const UserService = {
  getSetting: () => php.get('users/getSetting', { data: GetSettingResponseEnt }),

  updateSetting: php.posting('users/updateSetting', UpdateSettingRequestEnt, { tellsConnection: true }),

  /** What the device remembers of the setting, so that it shows at once. */
  getNotiPref: () => QELSharedPref.get().getBool(NOTIFICATIONS),
  saveNotiPref: (enabled: boolean) => QELSharedPref.get().save(NOTIFICATIONS, enabled),

  checkSignature: () => php.get('checkSignature', { data: CheckSignatureEnt, tellsConnection: true }),

  /** Without a signature the server may send anything: what cannot be read as a picture is none. */
  async getSignature(): Promise<DataResult<Uint8Array<ArrayBuffer>>> {
    const { data, message } = await php.getFile('users/getSignature')
    return data ? compressImageInBytes(data) : failed(message)
  },

  changeSignature(signature: Uint8Array<ArrayBuffer> | null) {
    const form = new FormData()
    appendPicture(form, 'sig', signature)
    return php.upload('changeSignature', form)
  },

  async submitContactUs(
    { types, title, message, supportType }: ContactUsRequest,
    attachment: FileAttachmentBean | null,
  ): Promise<DataResult<ContactUs>> {
    const params = { types: types ?? '', title: title ?? '', message: message ?? '', supportType: supportType ?? '' }
    if (encodeURIComponent(params.title + params.message).length > LONGEST_MESSAGE) {
      return failed('Your message is too long. Please shorten it.')
    }
    const form = new FormData()
    for (const [name, text] of Object.entries(params)) form.append(name, text)
    if (attachment) {
      const file = new Blob([attachment.bytes], { type: 'image/*' })
      form.append('attachment', file, attachment.filename ?? 'attachment')
    }
    return php.upload('submitContactUs', form, { params, data: ContactUsEnt })
  },
}
