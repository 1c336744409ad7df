import { UserService } from '../../api/UserService'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import { appearsSoon } from '../../sync/appearsSoon'
import { NOT_KEPT } from '../../sync/handOver'
import { unlessSlow } from '../../sync/unlessSlow'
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
    return result.success && isNew && !(await appearsSoon(() => isKept(former))) ? failed(NOT_KEPT) : result
  } catch (error) {
    return failed(errorText(error))
  }
}

/** Some servers confirm an upload and drop the file. Then they still have the signature from before, or none. */
async function isKept(former: SignatureBean['former']): Promise<boolean> {
  if (!former) return (await unlessSlow(UserService.checkSignature()))?.data?.exist !== false
  const data = (await unlessSlow(UserService.getSignature()))?.data
  return data?.length !== former.length || data.some((byte, index) => byte !== former[index])
}
