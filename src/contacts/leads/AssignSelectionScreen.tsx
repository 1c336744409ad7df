import { observer } from 'mobx-react-lite'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import layout from '../../widgets/layout.module.css'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import styles from './AssignSelectionScreen.module.css'
import { type AskAdvisers, showAutoAssign, titleOfAll } from './assignDialogs'

interface AssignSelectionScreenProps<Bean extends QELListBean> {
  readonly kind: Screens['ListingSAAssign']['kind']
  readonly askAdvisers: AskAdvisers
  readonly screenCode: string
  /** What has no adviser yet. The ids of what is ticked are checked in it, also while a search hides them. */
  readonly list: QELListViewBloc<Bean> & { readonly rows: readonly unknown[] }
  readonly idOf: (bean: Bean) => string
  readonly search: QELSearchTextController
  /** What is said when nothing is left to assign. */
  readonly emptyText: string
  /** Brings the list up to date when nothing was assigned: others may have been faster. */
  readonly askAgain: () => unknown
}

/** Where leads or pre-bookings are ticked to go to one adviser together, or all are spread over the advisers. */
export const AssignSelectionScreen = observer(function AssignSelectionScreen<Bean extends QELListBean>(
  props: AssignSelectionScreenProps<Bean>,
) {
  const { kind, askAdvisers, screenCode, list, idOf, search, emptyText, askAgain } = props
  const title = titleOfAll(kind)
  const ticked = [...list.checkedMap.keys()]

  const autoAssign = async () => {
    await finishScreen(() => showAutoAssign(kind, list.rows.length), `${title} auto assigned!`)
  }
  const assign = async () => {
    const opening = { kind, items: ticked, askAdvisers }
    const isDone = await finishScreen(() => QELNavigator.pushForResult('ListingSAAssign', opening))
    if (!isDone) askAgain()
  }

  return (
    <AppScreen screenCode={screenCode} title={`Selecting ${title} To Assign`}>
      <main className={layout.listPage}>
        <div className={`${layout.dividedColumn} ${styles.head}`}>
          <div className={styles.auto}>
            <AppRedButton onPress={autoAssign}>Auto Assign</AppRedButton>
          </div>
          <div className={styles.search}>
            <SearchToolbar controller={search} list={list} placeholder="Search for Client Name" />
            <div className={styles.next}>
              <span role="status">{`${ticked.length} Selected`}</span>
              <AppRedButton disabled={ticked.length === 0} onPress={assign}>
                Next&gt;
              </AppRedButton>
            </div>
          </div>
        </div>
        <QELAnimatedHeaderList
          bloc={list}
          label={title}
          swipeRefresh
          middleDivider={8}
          header={<div className={styles.gap} />}
          fixedLastItem={<AppListShownAllIndicator bloc={list} />}
          placeHolder={<ServerListPlaceholder bloc={list} text={emptyText} />}
          onItemClick={(bean, code) => {
            if (code === 'add') list.checkedMap.set(idOf(bean), true)
            if (code === 'remove') list.checkedMap.delete(idOf(bean))
          }}
        />
      </main>
    </AppScreen>
  )
})
