import type { ReactNode } from 'react'
import { QELImage } from '../../qel/media/QELImage'
import { useObjectURL } from '../../qel/media/useObjectURL'
import { QELFutureWidget } from '../../qel/ui/QELFutureWidget'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import type { Paper } from './openPaper'

interface PaperPictureProps {
  readonly paper: Paper
  readonly alt: string
  readonly fit?: 'cover' | 'contain'
  /** Stands in place of a picture that is not to be had. */
  readonly missing?: ReactNode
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

function Picture({ file, alt, fit, missing }: Omit<PaperPictureProps, 'paper'> & { file: Blob | null }) {
  const address = useObjectURL(file)
  return <QELImage address={address ?? ''} alt={alt} fit={fit} errorWidget={missing} />
}
