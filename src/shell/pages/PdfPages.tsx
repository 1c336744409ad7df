import { ZoomIn, ZoomOut } from 'lucide-react'
import type { PDFDocumentProxy } from 'pdfjs-dist'
import { type UIEvent, useRef, useState } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import { PdfPage } from './PdfPage'
import styles from './PdfPages.module.css'
import { LARGEST, usePinchZoom } from './usePinchZoom'

const STEP = 1.25

/** The pages of a document one below the other. Two fingers, two taps or the buttons enlarge them. */
export function PdfPages({ document }: { document: PDFDocumentProxy }) {
  const scroller = useRef<HTMLElement>(null)
  const { zoom, zoomBy } = usePinchZoom(scroller)
  const [current, setCurrent] = useState(1)
  const numbers = Array.from({ length: document.numPages }, (_, index) => index + 1)

  const findCurrent = ({ currentTarget: { scrollTop, clientHeight, children } }: UIEvent) => {
    const isAbove = (page: Element) => (page as HTMLElement).offsetTop < scrollTop + clientHeight / 2
    setCurrent([...children].filter(isAbove).length || 1)
  }

  return (
    <div className={styles.document}>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls it */}
      <main ref={scroller} className={styles.pages} tabIndex={0} onScroll={findCurrent}>
        {numbers.map((number) => (
          <PdfPage key={number} document={document} number={number} zoom={zoom} />
        ))}
      </main>
      {numbers.length > 1 && <p className={styles.current}>{`${current} / ${numbers.length}`}</p>}
      <div className={styles.zoom}>
        <QELButton aria-label="Smaller" disabled={zoom === 1} onPress={() => zoomBy(1 / STEP)}>
          <ZoomOut size={22} />
        </QELButton>
        <QELButton aria-label="Larger" disabled={zoom === LARGEST} onPress={() => zoomBy(STEP)}>
          <ZoomIn size={22} />
        </QELButton>
      </div>
    </div>
  )
}
