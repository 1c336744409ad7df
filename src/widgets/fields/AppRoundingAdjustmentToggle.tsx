import { Minus, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { BookingRoundingValue } from '../../model/BookingRoundingValue'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppRoundingAdjustmentToggle.module.css'
import { type Live, read } from './bind'

interface AppRoundingAdjustmentToggleProps {
  readonly value: Live<BookingRoundingValue | null>
  readonly onChange: (sign: BookingRoundingValue) => void
}

const SIGNS = [
  { sign: 'POSITIVE', label: 'Add', icon: Plus },
  { sign: 'NEGATIVE', label: 'Subtract', icon: Minus },
] as const

/** Whether the rounding amount is added to the price or taken off. */
export const AppRoundingAdjustmentToggle = observer(function AppRoundingAdjustmentToggle({
  value,
  onChange,
}: AppRoundingAdjustmentToggleProps) {
  const chosen = read(value) ?? 'POSITIVE'
  return (
    <fieldset className={styles.pill} aria-label="Rounding Adjustment">
      {SIGNS.map(({ sign, label, icon: Icon }) => (
        <QELButton
          key={sign}
          className={styles.sign}
          aria-label={label}
          aria-pressed={sign === chosen}
          onPress={() => onChange(sign)}
        >
          <Icon size={16} />
        </QELButton>
      ))}
    </fieldset>
  )
})
