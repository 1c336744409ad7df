import { useState } from 'react'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import type { ServerListBloc } from '../../widgets/lists/ServerListBloc'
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
  return (
    <AppListPage bloc={list} label={label} emptyText="No quotations to display" onItemClick={showQuotation}>
      {countLabel && <AppListHead bloc={list} label={countLabel} />}
    </AppListPage>
  )
}
