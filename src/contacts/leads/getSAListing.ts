import { SADBEnt } from '../../db/dealers'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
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
      return advisers.sort((one, other) => compareTexts(searchNameOf(one), searchNameOf(other)))
    },
    choose: (advisers) => {
      const keyword = search.keyword?.trim().toLowerCase() ?? ''
      return advisers.filter((adviser) => searchNameOf(adviser).includes(keyword))
    },
    synchronise: () => SyncBloc.syncSA(),
  })
}

const searchNameOf = ({ saleAdvisorName }: SABean) => saleAdvisorName?.toLowerCase() ?? ''
