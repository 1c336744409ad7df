import {
  CarFront,
  CirclePause,
  Flame,
  type LucideIcon,
  PhoneMissed,
  Snowflake,
  Sun,
  Trophy,
  UserRound,
} from 'lucide-react'
import { LeadStatusType } from '../../model/LeadStatusType'
import styles from './LeadStatusIcon.module.css'

const icons: Partial<Record<LeadStatusType['name'], LucideIcon>> = {
  HOT: Flame,
  WARM: Sun,
  COLD: Snowflake,
  KIV: CirclePause,
  NOT_INTERESTED: CirclePause,
  NOT_INTERESTED2: CirclePause,
  SALES_WON: Trophy,
  NO_RESPONSE: PhoneMissed,
  TESTDRIVE: CarFront,
}

interface LeadStatusIconProps {
  readonly status: LeadStatusType | null
  readonly size?: number
}

/** Where a lead stands, at a glance: its icon in its colour. The text beside it says the same. */
export function LeadStatusIcon({ status, size = 42 }: LeadStatusIconProps) {
  const { name, color } = status ?? LeadStatusType.CUSTOMER
  const Icon = icons[name] ?? UserRound
  return (
    <span className={styles.circle} style={{ width: size, height: size, color }}>
      <Icon size={size * 0.55} />
    </span>
  )
}
