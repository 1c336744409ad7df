import type { ReactNode } from 'react'
import { color } from '../../model/color'
import styles from './Figure.module.css'

interface FigureProps {
  readonly value: number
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
  /** Nobody knows them yet. */
  readonly unknown?: boolean
}

export function ActualAndTarget({ actual, target, unknown }: ActualAndTargetProps) {
  const grey = unknown ? color('textGray') : undefined
  return (
    <span className={styles.pair}>
      <Figure value={actual} caption="Actual" color={grey} />
      {target !== undefined && (
        <>
          <span className={styles.slash}>/</span>
          <Figure value={target} caption="Target" color={grey} />
        </>
      )}
    </span>
  )
}

/** Figures side by side. What does not fit beside the others stands below them. */
export function FigureLine({ children }: { children: ReactNode }) {
  return <span className={styles.line}>{children}</span>
}
