import { UserService } from '../../api/UserService'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { errorText } from '../../qel/core/logQEL'
import type { SignatureBean } from './SignatureBean'

/** Shows the signature that the server has, unless the user has begun another one by then. */
export async function loadSignature(bean: SignatureBean): Promise<void> {
  const { data } = await UserService.getSignature()
  if (data && !bean.drawing.isTouched) bean.stored = new Blob([data])
}

/** Sends what the screen shows. A refusal leaves it there. */
export async function submitSignature({ drawing, stored }: SignatureBean): Promise<DataResult<unknown>> {
  try {
    const picture = stored && drawing.isEmpty ? stored : await drawing.toPicture()
    return await UserService.changeSignature(new Uint8Array(await picture.arrayBuffer()))
  } catch (error) {
    return failed(errorText(error))
  }
}
