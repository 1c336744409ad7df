import { type ComponentProps, type MouseEvent, useRef } from 'react'
import styles from './QELButton.module.css'
import { coverTapped } from './TapShield'

interface QELButtonProps extends Omit<ComponentProps<'button'>, 'onClick'> {
  /** Further taps are ignored until a promise that it returns has settled. */
  readonly onPress?: () => unknown
  /** How far the button shrinks while it is held: 1 takes a tenth of its size. */
  readonly scaleFactor?: number
}

/** The button behind everything that can be tapped. It gives way under the finger. */
export function QELButton({ onPress, scaleFactor = 0.3, className = '', style, ...rest }: QELButtonProps) {
  const running = useRef(false)

  const press = async ({ currentTarget: button }: MouseEvent<HTMLButtonElement>) => {
    if (running.current) return
    running.current = true
    button.ariaBusy = 'true'
    try {
      await onPress?.()
    } finally {
      running.current = false
      button.ariaBusy = null
      if (!button.isConnected) coverTapped()
    }
  }

  return (
    <button
      type="button"
      className={`${styles.button} ${className}`}
      style={{ '--pressed': 1 - scaleFactor / 10, ...style } as React.CSSProperties}
      onClick={press}
      {...rest}
    />
  )
}
