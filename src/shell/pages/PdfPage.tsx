import type { PDFDocumentProxy } from 'pdfjs-dist'
import { useEffect, useRef, useState } from 'react'
import { drawPdfPage } from './drawPdfPage'
import styles from './PdfPages.module.css'

interface PdfPageProps {
  readonly document: PDFDocumentProxy
  readonly number: number
  readonly zoom: number
}

/** Drawn only while it is near the screen: a long document would need more memory than a phone has. */
export function PdfPage({ document, number, zoom }: PdfPageProps) {
  const place = useRef<HTMLDivElement>(null)
  const [near, setNear] = useState(false)

  useEffect(() => {
    if (!place.current) return
    const observer = new IntersectionObserver((entries) => setNear(entries.at(-1)?.isIntersecting === true), {
      root: place.current.parentElement,
      rootMargin: '100%',
    })
    observer.observe(place.current)
    return () => observer.disconnect()
  }, [])

  useEffect(() => {
    const element = place.current
    if (!element) return
    if (!near) return element.replaceChildren()
    const drawing = drawPdfPage(document, number, element)
    return () => drawing.cancel()
  }, [document, number, near, zoom])

  return <div ref={place} className={styles.page} />
}
