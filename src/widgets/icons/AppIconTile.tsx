import type { LucideIcon } from 'lucide-react'
import styles from './AppIconTile.module.css'

interface AppIconTileProps {
  readonly icon: LucideIcon
  /** 36 before a text, 52 above one. */
  readonly size?: number
}

/** The icon of a menu's entry, a tool or a contact address. */
export function AppIconTile({ icon: Icon, size = 36 }: AppIconTileProps) {
  return (
    <span className={styles.tile} style={{ width: size, height: size }}>
      <Icon size={size > 40 ? 24 : 20} />
    </span>
  )
}
