import { getPaper } from '../../api/AppWebService'
import { pageAddress } from '../../device/WebPage'
import { type AppImageBean, bytesOfAppImage } from '../../model/AppImageBean'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'

/** One of a customer's papers, as it is shown: on its way, there, or not to be had. */
export type Paper = Promise<DataResult<Blob>>

/**
 * What the booking holds, else what the server has at the address. That comes into memory alone: the phone keeps no
 * copy of a customer's identity card, and a new upload is seen at once.
 */
export async function openPaper(image: AppImageBean | null, address: string | null = null): Paper {
  try {
    const page = image ? null : pageAddress(address)
    const bytes = image ? bytesOfAppImage(image) : page && (await fetchPaper(page.href))
    return bytes ? succeeded(new Blob([bytes])) : failed('picture missing')
  } catch (error) {
    logQEL('openPaper', `Failed to read a picture with error : ${errorText(error)}`)
    return failed('picture not available')
  }
}

/** What the server has at an address; null only when it says that there is nothing. */
export async function fetchPaper(address: string): Promise<Uint8Array<ArrayBuffer> | null> {
  const { code, file } = await getPaper(address)
  if (!file && code !== 404) throw new Error('The identity card could not be read. Please try again.')
  return file ?? null
}
