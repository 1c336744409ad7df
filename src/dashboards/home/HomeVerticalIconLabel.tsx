import type { LucideIcon } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import { AppIconTile } from '../../widgets/icons/AppIconTile'
import styles from './HomeVerticalIconLabel.module.css'

interface HomeVerticalIconLabelProps {
  readonly icon: LucideIcon
  readonly label: string
  readonly onPress: () => unknown
}

/** The shortcut to a tool. */
export function HomeVerticalIconLabel({ icon, label, onPress }: HomeVerticalIconLabelProps) {
  return (
    <QELButton className={styles.tool} scaleFactor={0.4} onPress={onPress}>
      <AppIconTile icon={icon} size={48} />
      <span className={styles.label}>{label}</span>
    </QELButton>
  )
}
