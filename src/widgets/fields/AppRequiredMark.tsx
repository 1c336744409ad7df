import { CircleAlert } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { delay } from '../../qel/core/QELCodeUtil'
import { readingTime } from '../dialogs/readingTime'
import styles from './AppRequiredMark.module.css'

interface AppRequiredMarkProps {
  readonly message: string
  readonly wrong: boolean
}

/** What the tip needs above its field; where there is less, it opens below. */
const TIP_ROOM = 60

/**
 * The small mark beside a label. A tap shows what the field asks for. It serves fingers alone: to a screen reader the
 * same is the field's description, and a keyboard has no use for a stop before every field.
 */
export function AppRequiredMark({ message, wrong }: AppRequiredMarkProps) {
  const mark = useRef<HTMLSpanElement>(null)
  const [tip, setTip] = useState<{ below: boolean } | null>(null)
  useEffect(() => (tip ? delay(readingTime(message), () => setTip(null)) : undefined), [tip, message])

  return (
    <span ref={mark} className={styles.mark} aria-hidden>
      {/* biome-ignore lint/a11y: see above */}
      <span
        role="button"
        className={`${styles.button} ${wrong ? styles.wrong : ''}`}
        onClick={() => setTip({ below: mark.current !== null && roomAbove(mark.current) < TIP_ROOM })}
      >
        <CircleAlert size={14} />
      </span>
      {tip && <span className={`${styles.tip} ${tip.below ? styles.below : ''}`}>{message}</span>}
    </span>
  )
}

/** How much can be seen above an element: what scrolls, or has round corners, cuts off what stands out of it. */
function roomAbove(element: Element): number {
  let edge = 0
  for (let outer = element.parentElement; outer; outer = outer.parentElement) {
    if (getComputedStyle(outer).overflowY !== 'visible') edge = Math.max(edge, outer.getBoundingClientRect().top)
  }
  return element.getBoundingClientRect().top - edge
}
