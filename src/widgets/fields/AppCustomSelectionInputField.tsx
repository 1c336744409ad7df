import type { LucideIcon } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import type { AppSelectionBeanInterface } from '../../model/AppSelectionBeanInterface'
import { QELButton } from '../../qel/ui/QELButton'
import { AppCustomInput } from './AppCustomInput'
import styles from './AppCustomSelectionInputField.module.css'
import { AppField, described, type FieldProps } from './AppField'
import { useFormField } from './AppFormCheck'
import { AppPickInput } from './AppPickInput'
import { type Live, read } from './bind'

interface AppCustomSelectionInputFieldProps<T> extends FieldProps {
  readonly value: Live<T | null>
  readonly onChange?: (picked: T) => void
  /** Opens the picker; null when the user gave up. */
  readonly select: () => Promise<T | null>
  readonly placeholder?: string
  readonly suffix?: LucideIcon
  /** Stands where nothing is picked, or what has no title. */
  readonly text?: Live<string | null>
  /** With it the text can be typed as well, and only the suffix opens the picker. A pick is reported as its title. */
  readonly onTextChange?: (text: string) => void
  readonly allCaps?: boolean
  readonly maxLength?: number
}

function SelectionField<T extends AppSelectionBeanInterface>(props: AppCustomSelectionInputFieldProps<T>) {
  const { label, placeholder, suffix: Suffix, mandatory = true, onTextChange } = props
  const id = useId()
  const input = useRef<HTMLElement>(null)
  const title = read(props.value)?.getTitle()
  const typed = read(props.text ?? null)
  const text = (onTextChange ? (typed ?? title) : title || typed) ?? ''
  const isMissing = mandatory && text === ''
  const { wrong } = useFormField(!isMissing, input)
  const disabled = props.isEnabled === false

  const pick = async () => {
    const picked = await props.select()
    if (!picked) return
    props.onChange?.(picked)
    onTextChange?.(picked.getTitle())
  }

  const shared = { id, placeholder, disabled, ...described(id, wrong) }
  return (
    <AppField {...props} id={id} mandatory={mandatory} wrong={wrong} isMissing={isMissing}>
      {onTextChange ? (
        <AppCustomInput
          {...shared}
          ref={input as React.RefObject<(HTMLInputElement & HTMLTextAreaElement) | null>}
          value={text}
          onChange={onTextChange}
          autoCapitalize={props.allCaps ? 'characters' : 'sentences'}
          maxLength={props.maxLength}
          aria-required={mandatory}
          suffix={
            Suffix && (
              <QELButton className={styles.suffix} aria-label={`Select ${label}`} disabled={disabled} onPress={pick}>
                <Suffix size={20} />
              </QELButton>
            )
          }
        />
      ) : (
        <AppPickInput
          {...shared}
          ref={input as React.RefObject<HTMLButtonElement | null>}
          text={text}
          icon={Suffix}
          onPress={pick}
        />
      )}
    </AppField>
  )
}

/** The field of a form for what is picked on a dialog of its own: a contact, a date, a time. */
export const AppCustomSelectionInputField = observer(SelectionField) as typeof SelectionField
