import { ImageOff } from 'lucide-react'
import type { ReactNode } from 'react'
import { QELImage } from '../../qel/media/QELImage'
import { useObjectURL } from '../../qel/media/useObjectURL'
import { QELFutureWidget } from '../../qel/ui/QELFutureWidget'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import type { Paper } from './openPaper'
import styles from './PaperPicture.module.css'

interface PaperPictureProps {
  readonly paper: Paper
  readonly alt: string
  readonly fit?: 'cover' | 'contain'
}

/** Shows one of a customer's papers. It fills its place. */
export function PaperPicture({ paper, ...picture }: PaperPictureProps) {
  return (
    <QELFutureWidget future={paper}>
      {(state, result) =>
        state === 'LOADING' ? (
          // Not every browser takes the name of a button from a progress bar in it.
          <span role="img" aria-label={`Loading ${picture.alt}`}>
            <QELProgressRing label="" size={25} quiet />
          </span>
        ) : result?.data ? (
          <Picture file={result.data} {...picture} />
        ) : (
          <Blank label={`${picture.alt}: ${result?.message}`} />
        )
      }
    </QELFutureWidget>
  )
}

function Picture({ file, alt, fit }: Omit<PaperPictureProps, 'paper'> & { file: Blob }) {
  const address = useObjectURL(file)
  if (!address) return null
  const damaged = (
    <Blank label={`${alt}: picture damaged`}>
      <ImageOff size={24} />
    </Blank>
  )
  return <QELImage address={address} alt={alt} fit={fit} errorWidget={damaged} />
}

/** White paper stands in place of one that is not to be had. Who listens hears why. */
function Blank({ label, children }: { label: string; children?: ReactNode }) {
  return (
    <span className={styles.blank} role="img" aria-label={label}>
      {children}
    </span>
  )
}
