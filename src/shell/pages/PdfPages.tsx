import type { PDFDocumentProxy } from 'pdfjs-dist'
import { useRef } from 'react'
import { PdfPage } from './PdfPage'
import styles from './PdfPages.module.css'
import { usePinchZoom } from './usePinchZoom'

/** The pages of a document one below the other. Two fingers, or two taps, enlarge them. */
export function PdfPages({ document }: { document: PDFDocumentProxy }) {
  const scroller = useRef<HTMLElement>(null)
  const zoom = usePinchZoom(scroller)
  const numbers = Array.from({ length: document.numPages }, (_, index) => index + 1)
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls it
    <main ref={scroller} className={styles.pages} tabIndex={0}>
      {numbers.map((number) => (
        <PdfPage key={number} document={document} number={number} zoom={zoom} />
      ))}
    </main>
  )
}
