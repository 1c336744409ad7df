import type { ComponentType } from 'react'
import { throwQEL } from '../core/logQEL'
import { type ComponentLoader, loadComponent } from './loadComponent'
import type { QELListViewBloc } from './QELListViewBloc'

/**
 * Every bean that lists show, by its kind, the name of its class. The app adds its own:
 * `declare module './qel/ui/QELListItemRepository' { interface ListBeanTable { LeadBean: LeadBean } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the app
export interface ListBeanTable {}

/** What a list can show. Its kind leads to its row. */
export interface QELListBean {
  readonly kind: keyof ListBeanTable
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

/** Where the row of each kind of bean is loaded from. */
export type ListItemTable<Beans extends Partial<ListBeanTable> = ListBeanTable> = {
  readonly [Kind in keyof Beans]: ComponentLoader<QELListItemProps<Beans[Kind] & QELListBean>>
}

const items: Partial<Record<string, ComponentLoader<QELListItemProps>>> = {}

/** The rows of all lists, by the kind of bean that they show. The app registers its own at the start. */
export const QELListItemRepository = {
  register(added: Partial<ListItemTable>): void {
    Object.assign(items, added)
  },

  /** The row for a kind of bean; null while its code is on the way. An observer draws again when it is there. */
  get(kind: QELListBean['kind']): ComponentType<QELListItemProps> | null {
    const load = items[kind]
    if (!load) throwQEL('QELAnimatedList', `List item for type : ${kind} is not registered in the repository`)
    return loadComponent(load)
  },

  /** Where all rows are loaded from. */
  loaders: () => Object.values(items),
}
