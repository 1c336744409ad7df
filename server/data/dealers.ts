import type { Dealer } from '../../src/api/masterData'
import type { Wire } from '../Wire'

interface Dealership {
  name: string
  regionId: string
  /** Where most of its customers live. */
  states: string[]
  /** Its account for online payments. */
  merchant?: { code: string; key: string }
}

export type DealerCode = 'KT01' | 'BS02' | 'HQ08' | 'MU03' | 'TP04' | 'KW05' | 'SG06'

const CAPITAL = ['Kuala Lumpur', 'Selangor']

export const DEALERS: Record<DealerCode, Dealership> = {
  KT01: {
    name: 'Kencana Timur Motor',
    regionId: 'CENTRAL',
    states: CAPITAL,
    merchant: { code: 'M00001', key: 'dev-key-KT01' },
  },
  BS02: { name: 'Bayu Selatan Auto', regionId: 'SOUTH', states: ['Johor'] },
  HQ08: {
    name: 'Head Office',
    regionId: 'CENTRAL',
    states: CAPITAL,
    merchant: { code: 'M00008', key: 'dev-key-HQ08' },
  },
  MU03: { name: 'Mutiara Utara Motor', regionId: 'NORTH', states: ['Kedah', 'Pulau Pinang'] },
  TP04: { name: 'Teluk Permata Auto', regionId: 'NORTH', states: ['Perak'] },
  KW05: { name: 'Kinabalu Wira Motor', regionId: 'EAST', states: ['Sabah'] },
  SG06: { name: 'Sungai Gemilang Auto', regionId: 'CENTRAL', states: ['Selangor'] },
}

/** Under the head office stand the dealers themselves. */
const SUB_DEALERS: Partial<Record<DealerCode, Record<string, string>>> = {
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
    MU03: DEALERS.MU03.name,
    TP04: DEALERS.TP04.name,
    KW05: DEALERS.KW05.name,
    SG06: DEALERS.SG06.name,
  },
}

export function sampleSubDealers(): Wire<Dealer>[] {
  return Object.entries(SUB_DEALERS).flatMap(([dealerCode, names]) =>
    Object.entries(names).map(([subDealerCode, subDealerName]) => ({ dealerCode, subDealerCode, subDealerName })),
  )
}
