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
        }),
      )
      return advisers.sort((one, other) => compareTexts(sortNameOf(one), sortNameOf(other)))
    },
    choose: (advisers) => advisers.filter(({ saleAdvisorName }) => isFound(search, saleAdvisorName)),
    synchronise: () => SyncBloc.syncSA(),
  })
}

const sortNameOf = ({ saleAdvisorName }: SABean) => saleAdvisorName?.toLowerCase() ?? ''
