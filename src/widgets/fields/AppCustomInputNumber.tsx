import { observer } from 'mobx-react-lite'
import { formatMoney, moneyText } from '../../qel/core/QELMoneyUtil'
import { AppCustomInput } from './AppCustomInput'
import styles from './AppCustomInputNumber.module.css'
import { type Live, read } from './bind'
import { typeAmount } from './typeAmount'

interface AppCustomInputNumberProps {
  /** Names the amount for a screen reader; what is seen beside it belongs to the row that it stands in. */
  readonly label: string
  readonly value: Live<string | null>
  /** Takes every change as decimal text; an emptied field is 0.00. */
  readonly onChange: (amount: string) => void
  readonly isEnabled?: boolean
}

const MAX_LENGTH = 10

/** An amount in a list of prices. Its text and cursor stay while totals around it follow. */
export const AppCustomInputNumber = observer(function AppCustomInputNumber(props: AppCustomInputNumberProps) {
  return (
    <AppCustomInput
      className={styles.amount}
      aria-label={props.label}
      value={formatMoney(read(props.value))}
      onChange={(text) => props.onChange(moneyText(text) ?? '0.00')}
      filter={(text) => typeAmount(text, { showComma: false })}
      onFocus={(event) => event.currentTarget.select()}
      maxLength={MAX_LENGTH}
      disabled={props.isEnabled === false}
      inputMode="numeric"
    />
  )
})
