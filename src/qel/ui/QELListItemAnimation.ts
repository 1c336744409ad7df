/** How rows come into an empty list. */
export type QELListItemAnimation = 'NONE' | 'FADE' | 'SCALE' | 'SIZE' | 'SLIDE'

const starts: Record<QELListItemAnimation, Keyframe | null> = {
  NONE: null,
  FADE: { opacity: 0 },
  SCALE: { transform: 'scale(0)', opacity: 0 },
  SIZE: { transform: 'scaleY(0)', opacity: 0 },
  SLIDE: { transform: 'translateX(-100%)', opacity: 0 },
}

const ID = 'coming in'

/** More rows than any phone shows at once. */
const SCREENFUL = 20

interface Coming {
  readonly animation: QELListItemAnimation
  readonly duration: number
  /** When the list was filled. */
  readonly since: number
}

/** Lets a row come in when it is its turn, one row every `duration`. A row whose turn has passed is simply there. */
export function playItemComing(row: HTMLElement, index: number, { animation, duration, since }: Coming): void {
  const delay = since + (index + 1) * duration - performance.now()
  const start = starts[animation]
  if (!start || delay <= 0 || index >= SCREENFUL || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  row.animate([start, { transform: 'none', opacity: 1 }], {
    id: ID,
    delay,
    duration,
    easing: 'ease-out',
    fill: 'backwards',
  })
}

/** Puts all rows in their places at once. */
export function finishItemsComing(list: HTMLElement): void {
  for (const animation of list.getAnimations({ subtree: true })) if (animation.id === ID) animation.finish()
}
