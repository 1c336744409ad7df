import { QELAnimatedList, type QELAnimatedListProps } from './QELAnimatedList'
import type { QELListBean } from './QELListItemRepository'

/** A list of cards under a header that scrolls with them, as most screens have it. */
export function QELAnimatedHeaderList<Bean extends QELListBean>(props: QELAnimatedListProps<Bean>) {
  return <QELAnimatedList middleDivider={15} padding="0 var(--edge) calc(16px + var(--home-bar-height))" {...props} />
}
