import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import { formatMoney, moneyText } from '../../qel/core/QELMoneyUtil'
import { AppCustomInput } from './AppCustomInput'
import { AppField, described, type FieldProps } from './AppField'
import { useFormField } from './AppFormCheck'
import { type Live, read } from './bind'
import { selectZero } from './selectZero'
import { typeAmount } from './typeAmount'

interface InputProps extends FieldProps {
  readonly value: Live<string | null>
  readonly onChange: (text: string) => void
  readonly onBlur?: () => void
  readonly placeholder?: string
  /** The keyboard that opens. */
  readonly textInputType?: 'text' | 'number' | 'email'
  /** The keyboard writes capitals; what is typed in small letters stays so. */
  readonly allCaps?: boolean
  /** Money: the bean holds 1234.50, the field reads 1,234.50. */
  readonly isCurrency?: boolean
  readonly isDigit?: boolean
  readonly isEmail?: boolean
  /** What the form itself thinks of a text that is not empty. */
  readonly isRight?: Live<boolean>
  /** Can be typed in as soon as it shows, as the only field of a dialog. */
  readonly autoFocus?: boolean
  /** The pattern of the characters that may be typed. */
  readonly regExp?: string
}

/** A text area takes texts of any length. */
type Length =
  | { readonly isTextArea?: false; readonly maxLength?: number }
  | { readonly isTextArea: true; readonly maxLength?: never }

type AppCustomInputFieldProps = InputProps & Length

const EMAIL = /[A-Z0-9a-z._%+-]+@[A-Za-z0-9.-]+.[A-Za-z]{2,}/
const TEXT_AREA_LINES = 6

/** The field of a form in which text is typed. */
export const AppCustomInputField = observer(function AppCustomInputField(props: AppCustomInputFieldProps) {
  const { onChange, onBlur, regExp, isCurrency, isEmail, isTextArea, isDigit } = props
  const id = useId()
  const input = useRef<HTMLInputElement & HTMLTextAreaElement>(null)
  const value = read(props.value) ?? ''
  const isMissing = props.mandatory && value === ''
  const isRight = value === '' ? !isMissing : (!isEmail || EMAIL.test(value)) && read(props.isRight ?? true)
  const { wrong, judge } = useFormField(isRight, input)
  const keyboard = props.textInputType ?? (isDigit || isCurrency ? 'number' : isEmail ? 'email' : 'text')

  return (
    <AppField {...props} id={id} wrong={wrong} isMissing={isMissing}>
      <AppCustomInput
        ref={input}
        id={id}
        value={isCurrency && value !== '' ? formatMoney(value) : value}
        onChange={(text) => onChange(isCurrency ? (moneyText(text) ?? '') : text)}
        filter={regExp || isCurrency || isDigit ? (text) => accept(text, props) : undefined}
        onFocus={isCurrency ? ({ currentTarget }) => currentTarget.select() : undefined}
        onClick={isCurrency ? selectZero : undefined}
        onBlur={() => {
          if (!isTextArea) judge()
          onBlur?.()
        }}
        lines={isTextArea ? TEXT_AREA_LINES : undefined}
        maxLength={props.maxLength || undefined}
        placeholder={props.placeholder}
        disabled={props.isEnabled === false}
        autoFocus={props.autoFocus}
        inputMode={keyboard === 'number' ? 'numeric' : keyboard}
        autoCapitalize={props.allCaps ? 'characters' : keyboard === 'email' ? 'none' : 'sentences'}
        aria-required={props.mandatory}
        {...described(id, wrong)}
      />
    </AppField>
  )
})

function accept(text: string, { regExp, isCurrency, isDigit }: AppCustomInputFieldProps): string {
  let accepted = text
  if (regExp) accepted = accepted.match(new RegExp(regExp, 'g'))?.join('') ?? ''
  if (isCurrency) accepted = typeAmount(accepted, { showComma: true })
  if (isDigit) accepted = accepted.replace(/\D/g, '')
  return accepted
}
