import type { Dealer } from '../../src/api/masterData'
import type { Wire } from '../Wire'

/** The dealers whose staff can sign in. */
export const DEALERS = {
  KT01: { name: 'Kencana Timur Motor', regionId: 'CENTRAL', merchant: { code: 'M00001', key: 'dev-key-KT01' } },
  BS02: { name: 'Bayu Selatan Auto', regionId: 'SOUTH', merchant: null },
  HQ08: { name: 'Head Office', regionId: 'CENTRAL', merchant: { code: 'M00008', key: 'dev-key-HQ08' } },
}
export type DealerCode = keyof typeof DEALERS

/** Under the head office stand the dealers themselves. */
const SUB_DEALERS: Record<DealerCode, Record<string, string>> = {
  KT01: {
    KT0101: 'Kencana Timur Motor, Cheras',
    KT0102: 'Kencana Timur Motor, Kajang',
    KT0103: 'Pelangi Jaya Auto',
    KT0104: 'Sinar Ampang Enterprise',
  },
  BS02: {
    BS0201: 'Bayu Selatan Auto, Muar',
    BS0202: 'Tebrau Maju Motor',
    BS0203: 'Kota Damai Trading',
  },
  HQ08: {
    KT01: DEALERS.KT01.name,
    BS02: DEALERS.BS02.name,
    MU03: 'Mutiara Utara Motor',
    TP04: 'Teluk Permata Auto',
    KW05: 'Kinabalu Wira Motor',
    SG06: 'Sungai Gemilang Auto',
  },
}

export function sampleSubDealers(): Wire<Dealer>[] {
  return Object.entries(SUB_DEALERS).flatMap(([dealerCode, names]) =>
    Object.entries(names).map(([subDealerCode, subDealerName]) => ({ dealerCode, subDealerCode, subDealerName })),
  )
}
