import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useState } from 'react'
import { formatMoney, moneyText } from '../../qel/core/QELMoneyUtil'
import { AppCustomInput } from './AppCustomInput'
import styles from './AppCustomInputNumber.module.css'
import { type Live, read } from './bind'
import { selectZero } from './selectZero'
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
  /** What the user is typing. It counts, even if another amount takes its place in the record meanwhile. */
  const [entered, setEntered] = useState<string | null>(null)
  useLayoutEffect(() => focused?.select(), [focused]) // once it shows what is typed
  const shown = (focused && (entered ?? props.typed)) ?? props.value
  const enter = (text: string) => {
    const amount = moneyText(text) ?? '0.00'
    setEntered(amount)
    props.onChange(amount)
  }
  const leave = () => {
    if (entered !== null) props.onChange(entered)
    setEntered(null)
    setFocused(null)
  }
  return (
    <AppCustomInput
      className={styles.amount}
      aria-label={props.label}
      value={formatMoney(read(shown))}
      onChange={enter}
      filter={(text) => typeAmount(text, { showComma: false })}
      onFocus={(event) => setFocused(event.currentTarget)}
      onClick={selectZero}
      onBlur={leave}
      maxLength={MAX_LENGTH}
      disabled={props.isEnabled === false}
      inputMode="numeric"
    />
  )
})
