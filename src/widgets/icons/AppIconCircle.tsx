import type { LucideIcon } from 'lucide-react'
import styles from './AppIconCircle.module.css'

interface AppIconCircleProps {
  readonly icon: LucideIcon
  readonly size?: number
  /** Left out, it is that of the text around. */
  readonly color?: string
}

/** The icon that says of what kind a record is or where it stands. */
export function AppIconCircle({ icon: Icon, size = 42, color }: AppIconCircleProps) {
  return (
    <span className={styles.circle} style={{ width: size, height: size, color }}>
      <Icon size={size * 0.55} />
    </span>
  )
}
