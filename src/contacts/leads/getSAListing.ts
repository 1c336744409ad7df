import { SADBEnt } from '../../db/dealers'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { isFound } from '../../model/isFound'
import type { SABean } from '../../model/SABean'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { compareTexts } from '../../qel/core/compareTexts'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'

/** The dealer's sales advisers by name. */
export function getSAListing(search: SearchKeywordBean): SyncedListBloc<SABean> {
  return new SyncedListBloc({
    tables: [SADBEnt],
    read: async () => {
      const advisers = (await readRows(SyncServiceDB.getSAList())).map(
        ({ userId, profileId, profile }): SABean => ({
          kind: 'SABean',
          id: userId,
          userId,
          profileId,
          saleAdvisorName: profile?.name ?? null,
          mobileNumber: profile?.mobileNumber,
        }),
      )
      return tellApart(advisers.sort((one, other) => compareTexts(nameOf(one), nameOf(other))))
    },
    choose: (advisers) => advisers.filter(({ saleAdvisorName }) => isFound(search, saleAdvisorName)),
    synchronise: () => SyncBloc.syncSA(),
  })
}

const nameOf = ({ saleAdvisorName }: SABean) => saleAdvisorName?.trim().toLowerCase() ?? ''

/** Only those who share their name with the one before or after them keep their number. */
function tellApart(sorted: readonly SABean[]): SABean[] {
  return sorted.map((adviser, at) => {
    const isShared = [sorted[at - 1], sorted[at + 1]].some((other) => other && nameOf(other) === nameOf(adviser))
    return isShared ? adviser : { ...adviser, mobileNumber: null }
  })
}
