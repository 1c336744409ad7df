import { ImageOff } from 'lucide-react'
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
        state === 'LOADING' ? <QELProgressRing size={25} quiet /> : <Picture file={result?.data ?? null} {...picture} />
      }
    </QELFutureWidget>
  )
}

/** White paper stands in place of one that is not to be had. */
function Picture({ file, alt, fit }: Omit<PaperPictureProps, 'paper'> & { file: Blob | null }) {
  const address = useObjectURL(file)
  if (!address) return <span className={styles.blank} />
  const damaged = (
    <span className={styles.blank}>
      <ImageOff size={24} role="img" aria-label={alt} />
    </span>
  )
  return <QELImage address={address} alt={alt} fit={fit} errorWidget={damaged} />
}
