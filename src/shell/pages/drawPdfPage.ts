import type { PDFDocumentProxy, PDFPageProxy, RenderTask } from 'pdfjs-dist'
import type { TextContent } from 'pdfjs-dist/types/src/display/api'
import { errorText, logQEL } from '../../qel/core/logQEL'

/** More pixels than this in one picture are too many for some phones. */
const MOST_PIXELS = 12_000_000

/** Draws a page beside the old picture, which stays until the new one is ready. */
export function drawPdfPage(document: PDFDocumentProxy, number: number, place: HTMLElement) {
  let task: RenderTask | null = null
  let cancelled = false

  const run = async () => {
    const page = await document.getPage(number)
    const size = page.getViewport({ scale: 1 })
    place.style.aspectRatio = `${size.width} / ${size.height}`

    const wanted = (place.clientWidth * devicePixelRatio) / size.width
    const scale = Math.min(wanted, Math.sqrt(MOST_PIXELS / (size.width * size.height)))
    const viewport = page.getViewport({ scale })
    const canvas = window.document.createElement('canvas')
    canvas.width = Math.round(viewport.width)
    canvas.height = Math.round(viewport.height)
    if (cancelled) return
    task = page.render({ canvas, viewport })
    const [text, links] = await Promise.all([readText(page), readLinks(page), task.promise])
    if (cancelled) return
    canvas.textContent = text // for screen readers
    place.replaceChildren(canvas, ...links)
  }
  run().catch((error) => {
    if (!cancelled) logQEL('PdfPage', `Failed to draw page ${number} with error : ${errorText(error)}`)
  })

  return {
    cancel() {
      cancelled = true
      task?.cancel()
    },
  }
}

/** The library's own way to do so needs newer web views than most iPhones have. */
async function readText(page: PDFPageProxy): Promise<string> {
  const reader: ReadableStreamDefaultReader<TextContent> = page.streamTextContent().getReader()
  let text = ''
  for (;;) {
    const { value, done } = await reader.read()
    if (done) return text
    for (const item of value.items) if ('str' in item) text += item.str + (item.hasEOL ? '\n' : '')
  }
}

/** The places of a page that lead to a web page or an e-mail address. */
async function readLinks(page: PDFPageProxy): Promise<HTMLAnchorElement[]> {
  const viewport = page.getViewport({ scale: 1 })
  const places = (await page.getAnnotations()).filter(({ subtype, url }) => subtype === 'Link' && url)
  return places.map(({ url, rect }) => {
    const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = viewport.convertToViewportRectangle(rect)
    const link = window.document.createElement('a')
    Object.assign(link, { href: url, target: '_blank', rel: 'noopener', ariaLabel: url })
    link.style.left = percent(Math.min(x1, x2) / viewport.width)
    link.style.top = percent(Math.min(y1, y2) / viewport.height)
    link.style.width = percent(Math.abs(x2 - x1) / viewport.width)
    link.style.height = percent(Math.abs(y2 - y1) / viewport.height)
    return link
  })
}

const percent = (part: number) => `${100 * part}%`
