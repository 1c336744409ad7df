import { accepted } from '../Answer'
import { readTexts } from '../ApiRequest'
import type { Operation } from '../Operation'
import { now, readLastSync, TIME_T } from '../times'

/** What every user of a dealer shares: cars and prices, pick-lists, places, and the dealer's people. */
export const masterDataOperations: Operation[] = [
  {
    address: 'php POST syncMasterData',
    answer({ request, data }, user) {
      const since = readLastSync(request.body)
      return accepted({
        lastSyncDate: now(TIME_T),
        modelGroups: data.modelGroups.changedSince(since).map((group) => ({
          ...group,
          // People share it, so it holds the whole address.
          brochureLink: group.brochureLink && new URL(group.brochureLink, `http://${request.headers.host}`).href,
        })),
        modelTypes: data.modelTypes.changedSince(since),
        prices: data.prices.changedSince(since),
        accessories: data.accessories.changedSince(since),
        colors: data.colors.changedSince(since),
        priceTypes: data.priceTypes.changedSince(since),
        cities: data.cities.changedSince(since),
        configs: data.configs.changedSince(since),
        countryCodes: data.countryCodes.changedSince(since),
        postcodeMaps: data.postcodeMaps.changedSince(since),
        brandModels: data.brandModels.changedSince(since),
        dealer: { iPay88MerchantCode: user.iPay88MerchantCode, iPay88MerchantKey: user.iPay88MerchantKey },
      })
    },
  },
  {
    address: 'php POST syncModelSpecs',
    answer: ({ data }) =>
      accepted({
        lastSyncDate: now(),
        specGroups: data.specGroups.rows,
        specFields: data.specFields.rows,
        specValues: data.specValues.rows,
      }),
  },
  {
    address: 'php GET syncSA',
    answer: ({ data }, user) =>
      accepted({ saList: data.advisers.rows.filter(({ dealerCode }) => dealerCode === user.dealerCode) }),
  },
  {
    address: 'java POST dealers/subDealer',
    answer({ request, data }) {
      const sent = readTexts(request.body, ['dealerCode'])
      return accepted({ subDealers: data.subDealers.rows.filter(({ dealerCode }) => dealerCode === sent.dealerCode) })
    },
  },
]
