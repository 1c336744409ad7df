import { Camera, UserRound } from 'lucide-react'
import { useMemo, useState } from 'react'
import { bytesOfAppImage } from '../../model/AppImageBean'
import type { FileAttachmentBean } from '../../model/FileAttachmentBean'
import { useObjectURL } from '../../qel/media/useObjectURL'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppAvatar.module.css'
import { showAvatarSelectImage } from './SelectImageDialog'

interface AppAvatarProps {
  readonly photo?: FileAttachmentBean | null
  /** Its initials stand in for a missing photo. */
  readonly name?: string | null
  /** 48 on dashboards, 100 on the profile screen. */
  readonly size?: number
  /** What a tap leads to. */
  readonly onPress?: () => unknown
  /** In place of `onPress`: a tap lets the user choose a new photo. */
  readonly onSelect?: (photo: FileAttachmentBean) => unknown
  /** Lets the user remove the photo there as well. */
  readonly onRemove?: () => unknown
}

/** The round picture of a person. */
export function AppAvatar({ photo, name, size = 48, onPress, onSelect, onRemove }: AppAvatarProps) {
  const style = { '--size': `${size}px` } as React.CSSProperties
  const face = <Face photo={photo} name={name} />
  if (!onSelect && !onPress) {
    return (
      <span className={styles.avatar} style={style}>
        {face}
      </span>
    )
  }

  const select = async () => {
    const image = await showAvatarSelectImage(photo ? onRemove : undefined)
    const bytes = image && bytesOfAppImage(image)
    if (bytes) await onSelect?.({ bytes, filename: image.filename })
  }
  return (
    <QELButton
      className={styles.avatar}
      style={style}
      aria-label={onSelect ? 'Change profile picture' : 'My profile'}
      onPress={onSelect ? select : onPress}
    >
      {face}
      {onSelect && (
        <span className={styles.badge}>
          <Camera size="60%" />
        </span>
      )}
    </QELButton>
  )
}

function Face({ photo, name }: Pick<AppAvatarProps, 'photo' | 'name'>) {
  const file = useMemo(() => photo && new Blob([photo.bytes]), [photo])
  const address = useObjectURL(file ?? null)
  const [broken, setBroken] = useState<string | null>(null)
  if (address && address !== broken) {
    return <img className={styles.photo} src={address} alt="" onError={() => setBroken(address)} />
  }
  return (
    <span className={styles.initials} aria-hidden>
      {initialsOf(name) || <UserRound size="55%" />}
    </span>
  )
}

/** The first letters of the first two names: "Nurul Aina binti Ahmad" is "NA". */
function initialsOf(name: string | null | undefined): string {
  const words = name?.match(/\p{L}[^\s]*/gu) ?? []
  return words
    .slice(0, 2)
    .map((word) => [...word][0]?.toUpperCase())
    .join('')
}
