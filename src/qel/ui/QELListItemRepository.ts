import { observable, runInAction } from 'mobx'
import type { ComponentType } from 'react'
import { throwQEL } from '../core/logQEL'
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

type Row = ComponentType<QELListItemProps>

export interface QELListItem {
  readonly kind: string
  readonly load: () => Promise<Row>
}

/** Says where the row of a kind of bean is loaded from. */
export function listItem<Bean extends QELListBean>(
  kind: Bean['kind'],
  load: () => Promise<ComponentType<QELListItemProps<Bean>>>,
): QELListItem {
  return { kind, load: load as () => Promise<Row> }
}

class ListItemRepository {
  private readonly items = new Map<string, QELListItem>()
  private readonly loading = new Set<string>()
  private readonly rows = observable.map<string, Row>({}, { deep: false })

  register(items: readonly QELListItem[]): void {
    for (const item of items) this.items.set(item.kind, item)
  }

  /** The row for a kind of bean; null while its code is on the way. An observer draws again when it is there. */
  get(kind: string): Row | null {
    const row = this.rows.get(kind)
    if (row) return row
    const item = this.items.get(kind)
    if (!item) throwQEL('QELAnimatedList', `List item for type : ${kind} is not registered in the repository`)
    if (!this.loading.has(kind)) {
      this.loading.add(kind)
      this.load(item)
    }
    return null
  }

  private async load({ kind, load }: QELListItem): Promise<void> {
    const row = await load().catch((error): Row => {
      // The screen says that it could not be shown, instead of loading for ever.
      return () => {
        throw error
      }
    })
    runInAction(() => this.rows.set(kind, row))
  }
}

/** The rows of all lists. The app registers its own at the start. */
export const QELListItemRepository = new ListItemRepository()
