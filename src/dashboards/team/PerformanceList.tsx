import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import layout from '../../widgets/layout.module.css'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import type { ServerListBloc } from '../../widgets/lists/ServerListBloc'
import { FiguresNotice } from '../figures/FiguresNotice'

interface PerformanceListProps<Bean extends QELListBean> {
  readonly bloc: ServerListBloc<Bean>
  /** What a screen reader calls the list. */
  readonly label: string
  /** Stands before the number of rows, such as "No. of people:". */
  readonly countLabel?: string
  readonly onOpen: (row: Bean) => unknown
  /** Stands above the rows and scrolls with them. */
  readonly children?: ReactNode
}

/** People or dealers with their figures. After a failed load the figures stay that were there, and a line says so. */
export const PerformanceList = observer(function PerformanceList<Bean extends QELListBean>({
  bloc,
  label,
  countLabel,
  onOpen,
  children,
}: PerformanceListProps<Bean>) {
  return (
    <div className={layout.listPage}>
      <QELAnimatedHeaderList
        bloc={bloc}
        label={label}
        middleDivider={12}
        header={
          <div className={layout.listHeader}>
            {children}
            {bloc.failure !== null && <FiguresNotice onPress={() => bloc.reload()} />}
            {countLabel && <AppListHead bloc={bloc} label={countLabel} />}
          </div>
        }
        fixedLastItem={bloc.isKnown && <AppListShownAllIndicator bloc={bloc} />}
        onItemClick={onOpen}
        alwaysAsksAgain
      />
    </div>
  )
})
