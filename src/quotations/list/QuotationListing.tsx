import { useState } from 'react'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import layout from '../../widgets/layout.module.css'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import type { ServerListBloc } from '../../widgets/lists/ServerListBloc'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { showQuotation } from '../details/showQuotation'
import type { GroupedQuotationBean } from '../GroupedQuotationBean'

interface QuotationListingProps {
  readonly load: () => ServerListBloc<GroupedQuotationBean>
  readonly label: string
  /** Stands before the number of quotations, where they are counted. */
  readonly countLabel?: string
}

/** Quotations, of which a tap opens one. They come anew when one was sent or decided on. */
export function QuotationListing({ load, label, countLabel }: QuotationListingProps) {
  const [list] = useState(load)
  useBusEvent(({ code }) => {
    if (code === 'REFERSH_QUOTATION') list.renew()
  })
  return (
    <main className={layout.listPage}>
      <QELAnimatedHeaderList
        bloc={list}
        label={label}
        swipeRefresh
        header={<div className={layout.listHeader}>{countLabel && <AppListHead bloc={list} label={countLabel} />}</div>}
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={<ServerListPlaceholder bloc={list} text="No quotations to display" />}
        onItemClick={showQuotation}
      />
    </main>
  )
}
