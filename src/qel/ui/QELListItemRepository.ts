import type { ComponentType } from 'react'
import { throwQEL } from '../core/logQEL'
import { type ComponentLoader, loadComponent } from './loadComponent'
import type { QELListViewBloc } from './QELListViewBloc'

/** What a list can show. Its kind, the name of the bean's class, leads to its row. */
export interface QELListBean {
  readonly kind: string
}

/**
 * What every row is drawn with. After a reload the row at a place is handed the bean that is there then: what a row
 * remembers of a record belongs into the bean or the list's maps.
 */
export interface QELListItemProps<Bean extends QELListBean = QELListBean> {
  readonly bean: Bean
  readonly index: number
  /** The list around the row, for what is checked and configured in it. */
  readonly list: QELListViewBloc
  /** Tells the screen what was tapped; a plain tap on the row is "normal". */
  readonly onItemClick: (code?: string) => unknown
}

export interface QELListItem {
  readonly kind: string
  readonly load: ComponentLoader<QELListItemProps>
}

/** Says where the row of a kind of bean is loaded from. */
export function listItem<Bean extends QELListBean>(
  kind: Bean['kind'],
  load: ComponentLoader<QELListItemProps<Bean>>,
): QELListItem {
  return { kind, load: load as ComponentLoader<QELListItemProps> }
}

const items = new Map<string, QELListItem>()

/** The rows of all lists, by the kind of bean that they show. The app registers its own at the start. */
export const QELListItemRepository = {
  register(added: readonly QELListItem[]): void {
    for (const item of added) items.set(item.kind, item)
  },

  /** The row for a kind of bean; null while its code is on the way. An observer draws again when it is there. */
  get(kind: string): ComponentType<QELListItemProps> | null {
    const item = items.get(kind)
    if (!item) throwQEL('QELAnimatedList', `List item for type : ${kind} is not registered in the repository`)
    return loadComponent(item.load)
  },
}
