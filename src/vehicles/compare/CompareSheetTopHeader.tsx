import { ChevronDown } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import type { CarCompareSheetModelBean } from './CarModelCompareBean'
import styles from './CompareSheet.module.css'

interface CompareSheetTopHeaderProps {
  readonly cars: readonly (CarCompareSheetModelBean | null)[]
  /** Chooses the car of the first slot, or of the second. */
  readonly onSelect: (isFirst: boolean) => unknown
}

/** The two slots that the sheet's columns stand under. */
export function CompareSheetTopHeader({ cars, onSelect }: CompareSheetTopHeaderProps) {
  return (
    <div className={styles.slots}>
      {cars.map((car, index) => (
        <QELButton
          key={index}
          className={styles.slot}
          data-empty={!car}
          aria-haspopup="dialog"
          onPress={() => onSelect(index === 0)}
        >
          {car?.name ?? 'Select a Model'}
          <ChevronDown className={styles.arrow} size={20} />
        </QELButton>
      ))}
    </div>
  )
}
