import { type ComponentProps, type ReactNode, useState } from 'react'
import styles from './AppCustomInput.module.css'
import frames from './inputFrame.module.css'

type Attributes = Omit<ComponentProps<'input'> & ComponentProps<'textarea'>, 'value' | 'onChange'>

interface AppCustomInputProps extends Attributes {
  readonly value: string
  readonly onChange: (text: string) => void
  /** Makes of an edited text what the field accepts. */
  readonly filter?: (text: string) => string
  /** Several lines: the field grows with its text, up to `maxLines` when given. */
  readonly lines?: number
  readonly maxLines?: number
  /** Stands at the end of the field. */
  readonly suffix?: ReactNode
}

/** The frame in which text is typed, of one line or several. */
export function AppCustomInput({
  value,
  onChange,
  filter,
  maxLength,
  lines,
  maxLines,
  suffix,
  onBlur,
  className = '',
  ...attributes
}: AppCustomInputProps) {
  const [typed, setTyped] = useState<{ text: string; shown: string; value?: string } | null>(null)
  // The bean may keep a typed text in another form. Until it changes again, the user goes on with what was typed.
  if (typed && typed.value === undefined) typed.value = value
  const { text, shown } = typed?.value === value ? typed : { text: value, shown: value }

  /** The browser's own limit would cut a pasted number off before its blanks and dashes are filtered out. */
  const accept = (edited: string) => {
    if (!filter) return edited
    const accepted = filter(edited)
    const isTooLong = maxLength !== undefined && accepted.length > Math.max(maxLength, filter(text).length)
    return isTooLong ? text : accepted
  }

  const edit = (input: HTMLInputElement | HTMLTextAreaElement, event: Event) => {
    const accepted = accept(input.value)
    // A keyboard that composes writes its text anew with every key: what is put in its place meanwhile would come twice.
    const isComposing = event instanceof InputEvent && event.isComposing
    if (accepted !== input.value && !isComposing) {
      // The cursor, which goes to the end by itself, keeps its distance from there.
      let behind = input.value.length - (input.selectionEnd ?? input.value.length)
      // A comma comes back as soon as it is deleted. The cursor steps over it, so that the next key deletes a digit.
      if (accepted === text && 'inputType' in event && event.inputType === 'deleteContentBackward') behind++
      input.value = accepted
      const cursor = Math.max(accepted.length - behind, 0)
      if (behind > 0) input.setSelectionRange(cursor, cursor)
    }
    if (accepted === text && input.value === shown) return
    setTyped({ text: accepted, shown: input.value })
    if (accepted !== text) onChange(accepted)
  }

  const Input = (lines ? 'textarea' : 'input') as 'input'
  return (
    <div
      className={`${frames.frame} ${lines ? styles.growing : ''} ${className}`}
      style={lines ? ({ '--lines': lines, '--max-lines': maxLines } as React.CSSProperties) : undefined}
      data-text={lines ? shown : undefined}
    >
      <Input
        className={styles.input}
        autoComplete="off"
        {...(lines ? { rows: 1 } : { enterKeyHint: 'next' })}
        maxLength={filter ? undefined : maxLength}
        {...attributes}
        value={shown}
        onChange={(event) => edit(event.currentTarget, event.nativeEvent)}
        onCompositionEnd={(event) => edit(event.currentTarget, event.nativeEvent)}
        onBlur={(event) => {
          setTyped(null)
          onBlur?.(event as React.FocusEvent<HTMLInputElement & HTMLTextAreaElement>)
        }}
      />
      {suffix}
    </div>
  )
}
