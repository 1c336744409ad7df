import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELScreen } from '../../qel/ui/QELScreen'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { showAutoAssign } from './assignDialogs'
import styles from './LeadToAssignScreen.module.css'
import { getCustomerLeads } from './leadLists'

/** Where new leads are ticked to go to one adviser together, or all are spread over the advisers. */
export const LeadToAssignScreen = observer(function LeadToAssignScreen() {
  const [{ list, search }] = useState(() => {
    const wanted = new SearchKeywordBean()
    const list = getCustomerLeads(wanted)
    const search = new QELSearchTextController((keyword) => {
      wanted.keyword = keyword
      list.chooseAgain()
    })
    return { list, search }
  })
  const ticked = [...list.checkedMap.keys()]

  const autoAssign = async () => {
    if (await showAutoAssign('lead')) showBlueAlertDialog('Leads auto assigned!', () => QELNavigator.pop())
  }
  const assign = async () => {
    if (await QELNavigator.pushForResult('ListingSAAssign', { kind: 'lead', items: ticked })) QELNavigator.pop()
    // Others may have been faster with some of them.
    else list.renew()
  }

  return (
    <QELScreen screenCode="LeadToAssign" overlayStyle={overlay}>
      <BackToolbar title="Selecting Leads To Assign" />
      <main className={layout.listPage}>
        <div className={`${layout.dividedColumn} ${styles.head}`}>
          <div className={styles.auto}>
            <AppRedButton onPress={autoAssign}>Auto Assign</AppRedButton>
          </div>
          <div className={styles.search}>
            <SearchToolbar controller={search} placeholder="Search for Client Name" />
            <div className={styles.next}>
              <span role="status">{ticked.length} Selected</span>
              <AppRedButton disabled={ticked.length === 0} onPress={assign}>
                Next&gt;
              </AppRedButton>
            </div>
          </div>
        </div>
        <QELAnimatedHeaderList
          bloc={list}
          label="Leads"
          swipeRefresh
          middleDivider={8}
          header={<div className={styles.gap} />}
          fixedLastItem={<AppListShownAllIndicator />}
          placeHolder={<ServerListPlaceholder bloc={list} text="No leads to display" />}
          onItemClick={({ lead }, code) => {
            if (code === 'add') list.checkedMap.set(lead.id, true)
            if (code === 'remove') list.checkedMap.delete(lead.id)
          }}
        />
      </main>
    </QELScreen>
  )
})
