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
import { AppIconCircle } from './AppIconCircle'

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
export function LeadStatusIcon({ status, size }: LeadStatusIconProps) {
  const { name, color } = status ?? LeadStatusType.CUSTOMER
  return <AppIconCircle icon={icons[name] ?? UserRound} size={size} color={color} />
}
