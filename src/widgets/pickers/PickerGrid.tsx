import { useEffect, useRef } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './PickerGrid.module.css'

interface PickerGridProps {
  readonly columns: number
  readonly choices: readonly { readonly value: number; readonly text: string | number; readonly disabled?: boolean }[]
  readonly picked: number
  readonly onPick: (value: number) => void
}

/** The years or months that a picker offers. It opens where the picked one is. */
export function PickerGrid({ columns, choices, picked, onPick }: PickerGridProps) {
  const grid = useRef<HTMLDivElement>(null)
  const marked = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (!grid.current || !marked.current) return
    // Nothing but the grid may scroll: the sheet around it is still coming in.
    grid.current.scrollTop = marked.current.offsetTop - (grid.current.clientHeight - marked.current.offsetHeight) / 2
    marked.current.focus({ preventScroll: true })
  }, [])
  return (
    <div ref={grid} className={styles.grid} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
      {choices.map(({ value, text, disabled }) => (
        <QELButton
          key={value}
          ref={value === picked ? marked : null}
          className={styles.choice}
          aria-pressed={value === picked}
          disabled={disabled}
          onPress={() => onPick(value)}
        >
          {text}
        </QELButton>
      ))}
    </div>
  )
}

/** The years from one to another, both included. */
export function yearChoices(first: number, last: number) {
  return Array.from({ length: last - first + 1 }, (_, index) => ({ value: first + index, text: first + index }))
}
