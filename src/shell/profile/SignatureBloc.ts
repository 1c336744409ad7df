import { UserService } from '../../api/UserService'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import { NOT_KEPT } from '../../sync/synchronise'
import type { SignatureBean } from './SignatureBean'

/** Shows the signature that the server has, unless the user has begun another one by then. */
export async function loadSignature(bean: SignatureBean): Promise<void> {
  const { data } = await UserService.getSignature()
  bean.former = data
  if (data && !bean.drawing.isTouched) bean.stored = new Blob([data])
}

/** Sends what the screen shows. A refusal leaves it there. */
export async function submitSignature({ drawing, stored, former }: SignatureBean): Promise<DataResult<unknown>> {
  try {
    const isNew = !stored || !drawing.isEmpty
    const picture = isNew ? await drawing.toPicture() : stored
    const result = await UserService.changeSignature(new Uint8Array(await picture.arrayBuffer()))
    return result.success && isNew && (await isDropped(former)) ? failed(NOT_KEPT) : result
  } catch (error) {
    return failed(errorText(error))
  }
}

/** Some servers confirm an upload and drop the file. Then they still have the signature from before, or none. */
async function isDropped(former: SignatureBean['former']): Promise<boolean> {
  if (!former) return (await UserService.checkSignature()).data?.exist === false
  const { data } = await UserService.getSignature()
  return data?.length === former.length && data.every((byte, index) => byte === former[index])
}
