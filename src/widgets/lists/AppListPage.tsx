import type { ReactNode } from 'react'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import type { QELAnimatedListProps } from '../../qel/ui/QELAnimatedList'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import layout from '../layout.module.css'
import { AppListShownAllIndicator } from './AppListShownAllIndicator'
import { ServerListPlaceholder } from './ServerListPlaceholder'

interface AppListPageProps<Bean extends QELListBean>
  extends Pick<QELAnimatedListProps<Bean>, 'label' | 'itemAnimation' | 'middleDivider' | 'onItemClick'> {
  /** A `SyncedListBloc` or a `ServerListBloc`. */
  readonly bloc: QELListViewBloc<Bean> & { readonly rows: readonly unknown[] }
  /** What a list without rows says. */
  readonly emptyText: string
  /** What scrolls with the rows above them: the search box, the filters, how many there are. */
  readonly children?: ReactNode
}

/** The records of a screen or of one of its tabs, as cards. Pulled down, they come anew from the server. */
export function AppListPage<Bean extends QELListBean>({ bloc, emptyText, children, ...list }: AppListPageProps<Bean>) {
  return (
    <main className={layout.listPage}>
      <QELAnimatedHeaderList
        bloc={bloc}
        swipeRefresh
        middleDivider={12}
        header={<div className={layout.listHeader}>{children}</div>}
        fixedLastItem={<AppListShownAllIndicator bloc={bloc} />}
        placeHolder={<ServerListPlaceholder bloc={bloc} text={emptyText} />}
        {...list}
      />
    </main>
  )
}
