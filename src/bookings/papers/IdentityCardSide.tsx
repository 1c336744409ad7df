import { CameraOff } from 'lucide-react'
import type { AppImageBean } from '../../model/AppImageBean'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './IdentityCardSide.module.css'
import { PaperPicture } from './PaperPicture'
import { showIdentityImage } from './showIdentityImage'
import { usePaper } from './usePaper'

interface IdentityCardSideProps {
  /** What the booking holds. Without it, the server's picture at the address is shown; without either, it is missing. */
  readonly image: AppImageBean | null
  readonly address?: string | null
  /** Which side of which card it is. */
  readonly name: string
}

/** One side of an identity card, in its proportions. A tap shows it large. */
export function IdentityCardSide({ image, address, name }: IdentityCardSideProps) {
  const paper = usePaper(image, address)
  return (
    <QELButton className={styles.side} scaleFactor={0.1} onPress={() => showIdentityImage(paper, name)}>
      {image || address ? (
        <PaperPicture paper={paper} alt={name} />
      ) : (
        <CameraOff size={24} role="img" aria-label={`${name}: picture missing`} />
      )}
    </QELButton>
  )
}

interface EmptySideProps {
  readonly name?: string
  readonly onPress: () => unknown
  readonly children?: React.ReactNode
}

/** The place of one that is still to be photographed. */
export function EmptySide({ name, ...button }: EmptySideProps) {
  return <QELButton className={styles.side} scaleFactor={0.1} aria-label={name} {...button} />
}
