import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useState } from 'react'
import { formatMoney, moneyText } from '../../qel/core/QELMoneyUtil'
import { AppCustomInput } from './AppCustomInput'
import styles from './AppCustomInputNumber.module.css'
import { type Live, read } from './bind'
import { typeAmount } from './typeAmount'

interface AppCustomInputNumberProps {
  /** Names the amount for a screen reader; what is seen beside it belongs to the row that it stands in. */
  readonly label: string
  readonly value: Live<string | null>
  /** What is typed, where the field shows an amount that is counted from it. It shows while the field has the focus. */
  readonly typed?: Live<string | null>
  /** Takes every change as decimal text; an emptied field is 0.00. */
  readonly onChange: (amount: string) => void
  readonly isEnabled?: boolean
}

const MAX_LENGTH = 10

/** An amount in a list of prices. Its text and cursor stay while totals around it follow. */
export const AppCustomInputNumber = observer(function AppCustomInputNumber(props: AppCustomInputNumberProps) {
  const [focused, setFocused] = useState<HTMLInputElement | HTMLTextAreaElement | null>(null)
  useLayoutEffect(() => focused?.select(), [focused]) // once it shows what is typed
  const shown = (focused && props.typed) ?? props.value
  return (
    <AppCustomInput
      className={styles.amount}
      aria-label={props.label}
      value={formatMoney(read(shown))}
      onChange={(text) => props.onChange(moneyText(text) ?? '0.00')}
      filter={(text) => typeAmount(text, { showComma: false })}
      onFocus={(event) => setFocused(event.currentTarget)}
      onBlur={() => setFocused(null)}
      maxLength={MAX_LENGTH}
      disabled={props.isEnabled === false}
      inputMode="numeric"
    />
  )
})
