import type { ReactNode } from 'react'
import styles from './Figure.module.css'

interface FigureProps {
  readonly value: ReactNode
  readonly caption: string
  readonly color?: string
}

/** A large figure above what it counts. */
export function Figure({ value, caption, color }: FigureProps) {
  return (
    <span className={styles.figure}>
      <strong className={styles.value} style={{ color }}>
        {value}{' '}
      </strong>
      <span>{caption} </span>
    </span>
  )
}

interface ActualAndTargetProps {
  readonly actual: number
  /** Absent where nobody has a target of their own. */
  readonly target?: number
  readonly color?: string
}

export function ActualAndTarget({ actual, target, color }: ActualAndTargetProps) {
  return (
    <span className={styles.pair}>
      <Figure value={actual} caption="Actual" color={color} />
      {target !== undefined && (
        <>
          <span className={styles.slash}>/</span>
          <Figure value={target} caption="Target" color={color} />
        </>
      )}
    </span>
  )
}
