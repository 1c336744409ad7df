import type { ReactNode } from 'react'
import { color } from '../../model/color'
import { NotKnownYet } from '../../widgets/notices/NotKnownYet'
import styles from './Figure.module.css'

interface FigureProps {
  readonly value: number
  readonly caption: string
  readonly color?: string
  /** Nobody knows it yet. */
  readonly unknown?: boolean
}

/** A large figure above what it counts. */
export function Figure({ value, caption, color: known, unknown }: FigureProps) {
  return (
    <span className={styles.figure}>
      <strong className={styles.value} style={{ color: unknown ? color('textGray') : known }}>
        {value}{' '}
      </strong>
      {unknown && <NotKnownYet />}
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
  return (
    <span className={styles.pair}>
      <Figure value={actual} caption="Actual" unknown={unknown} />
      {target !== undefined && (
        <>
          <span className={styles.slash}>/</span>
          <Figure value={target} caption="Target" unknown={unknown} />
        </>
      )}
    </span>
  )
}

/** Figures side by side. What does not fit beside the others stands below them. */
export function FigureLine({ children }: { children: ReactNode }) {
  return <span className={styles.line}>{children}</span>
}
