import type { PDFDocumentProxy } from 'pdfjs-dist'
import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm?url'
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm?url'
import { pageAddress } from '../../device/WebPage'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { QELErrorCode } from '../../qel/core/QELErrorCode'
import { randomUUID } from '../../qel/core/QELStringUtil'
import { QELWeb } from '../../qel/web/QELWeb'

const TAG = 'openPdf'
const NO_DOCUMENT = 'This document could not be opened.'

export interface OpenPdf {
  readonly document: PDFDocumentProxy
  /** Frees what the document holds. */
  readonly close: () => void
}

/** Fetches a document anew each time, and reads it. The library for it is loaded meanwhile. */
export async function openPdf(address: string | null): Promise<DataResult<OpenPdf>> {
  const page = pageAddress(address)
  if (!page) return failed('This document is not available.')
  // A copy that was stored on the way is not taken for the document.
  page.search += `${page.search ? '&' : '?'}dummy=${randomUUID()}`
  const [answer, library] = await Promise.all([new QELWeb({}).doGET(page.href, { wantsFile: true }), load()])
  if (answer.code === QELErrorCode.NO_CONNECTION.value) return failed(answer.message)
  if (!answer.file || !library) return failed(NO_DOCUMENT)

  const worker = new library.Worker()
  const reader = library.PDFWorker.create({ port: worker })
  const close = () => {
    reader.destroy()
    worker.terminate()
  }
  try {
    const { file } = answer
    const document = await library.getDocument({ data: file, worker: reader, BinaryDataFactory: Decoders }).promise
    return succeeded({ document, close })
  } catch (error) {
    logQEL(TAG, `Failed to read a document with error : ${errorText(error)}`)
    close()
    return failed(NO_DOCUMENT)
  }
}

/** The build for the web views of older phones, which version 6 of the library no longer serves. */
async function load() {
  try {
    const [library, { default: Worker }] = await Promise.all([
      import('pdfjs-dist/legacy/build/pdf.mjs'),
      import('pdfjs-dist/legacy/build/pdf.worker.mjs?worker'),
    ])
    return { ...library, Worker }
  } catch (error) {
    logQEL(TAG, `Failed to load the library with error : ${errorText(error)}`)
    return null
  }
}

/** Hands the library its decoders for scanned pages. */
class Decoders {
  private readonly addresses: Record<string, string> = { 'jbig2.wasm': jbig2, 'openjpeg.wasm': openjpeg }

  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const address = this.addresses[filename]
    if (!address) throw new Error(`There is no ${filename}`)
    return new Uint8Array(await (await fetch(address)).arrayBuffer())
  }
}
