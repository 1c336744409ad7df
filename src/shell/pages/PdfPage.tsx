import type { PDFDocumentProxy, PDFPageProxy, RenderTask } from 'pdfjs-dist'
import type { TextContent } from 'pdfjs-dist/types/src/display/api'
import { useEffect, useRef, useState } from 'react'
import { errorText, logQEL } from '../../qel/core/logQEL'
import styles from './PdfPages.module.css'

interface PdfPageProps {
  readonly document: PDFDocumentProxy
  readonly number: number
  readonly zoom: number
}

/** More pixels than this in one picture are too many for some phones. */
const MOST_PIXELS = 12_000_000

/** Drawn only while it is near the screen: a long document would need more memory than a phone has. */
export function PdfPage({ document, number, zoom }: PdfPageProps) {
  const place = useRef<HTMLDivElement>(null)
  const [near, setNear] = useState(false)

  useEffect(() => {
    if (!place.current) return
    const observer = new IntersectionObserver(([entry]) => setNear(entry?.isIntersecting === true), {
      root: place.current.parentElement,
      rootMargin: '100%',
    })
    observer.observe(place.current)
    return () => observer.disconnect()
  }, [])

  useEffect(() => {
    const element = place.current
    if (!element || !near) return
    const drawing = draw(document, number, element)
    return () => drawing.cancel()
  }, [document, number, near, zoom])

  useEffect(() => {
    if (!near) place.current?.replaceChildren()
  }, [near])

  return <div ref={place} className={styles.page} />
}

/** Draws a page beside the old picture, which stays until the new one is ready. */
function draw(document: PDFDocumentProxy, number: number, place: HTMLElement) {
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
    const [text] = await Promise.all([readText(page), task.promise])
    if (cancelled) return
    canvas.textContent = text // for screen readers
    place.replaceChildren(canvas)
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
