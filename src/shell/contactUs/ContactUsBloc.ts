import { ContactUsRequestEnt } from '../../api/account'
import { UserService } from '../../api/UserService'
import { bytesOfAppImage } from '../../model/AppImageBean'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import type { ContactUsBean } from './ContactUsBean'

export async function submitContactUs(bean: ContactUsBean): Promise<DataResult<unknown>> {
  const { type, title, message, supportType, attachment } = bean
  const request = ContactUsRequestEnt.newInstance({
    types: type,
    title,
    message,
    supportType: (type === 'support' && supportType?.value) || '',
  })
  try {
    const bytes = attachment && bytesOfAppImage(attachment)
    return await UserService.submitContactUs(request, bytes && { bytes, filename: attachment.filename })
  } catch (error) {
    return failed(errorText(error))
  }
}
