import { ImageOff } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { QELProgressRing } from '../ui/QELProgressRing'
import styles from './QELImage.module.css'

interface QELImageProps {
  /** An empty one is that of a missing picture. */
  readonly address: string
  /** What a screen reader says; empty for mere decoration. */
  readonly alt: string
  readonly width?: number | string
  readonly height?: number | string
  readonly fit?: 'cover' | 'contain'
  /** Stands in place of a picture that cannot be loaded. */
  readonly errorWidget?: ReactNode
}

/** A picture from the network, kept by the browser. It fills its place unless it is given a size. */
export function QELImage(props: QELImageProps) {
  return <LoadedImage key={props.address} {...props} /> // another picture starts anew
}

function LoadedImage({ address, alt, width = '100%', height = '100%', fit = 'cover', errorWidget }: QELImageProps) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>(address ? 'loading' : 'failed')
  return (
    <span className={styles.place} style={{ width, height }} aria-busy={state === 'loading'}>
      {state === 'failed' ? (
        (errorWidget ?? <ImageOff className={styles.missing} size={24} role="img" aria-label={alt} />)
      ) : (
        <img
          className={styles.image}
          src={address}
          alt={alt}
          style={{ objectFit: fit }}
          data-shown={state === 'shown'}
          loading="lazy"
          decoding="async"
          onLoad={() => setState('shown')}
          onError={() => setState('failed')}
        />
      )}
      {state === 'loading' && <QELProgressRing quiet label={alt && 'Loading'} />}
    </span>
  )
}
