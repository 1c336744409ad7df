import { SyncService } from '../api/SyncService'
import type { DealerSync, MasterDataSync, ModelSpecSync, SASync } from '../api/synchronisation'
import { DealerDBEnt, SADBEnt } from '../db/dealers'
import { CityDBEnt, ConfigDBEnt, CountryCodeDBEnt, PostcodeMappingDBEnt } from '../db/masterData'
import {
  AccessoryDBEnt,
  BrandModelDBEnt,
  ColorDBEnt,
  ModelGroupDBEnt,
  ModelTypeDBEnt,
  PriceDBEnt,
  PriceTypeDBEnt,
  SpecFieldDBEnt,
  SpecGroupDBEnt,
  SpecValueDBEnt,
} from '../db/vehicles'
import { getQuickProfile, HEAD_OFFICE, isEvCarSalesperson, isHQ08 } from '../user/UserBloc'
import { markElectricGroups } from './markElectricGroups'
import type { Clear, SyncGroup, SyncOptions } from './SyncGroup'
import { synchronise } from './synchronise'

const MASTER_DATA: SyncGroup<MasterDataSync, SyncOptions> = {
  load: (lastSyncDate) => SyncService.syncMasterData({ lastSyncDate }),
  tables: {
    modelGroups: ModelGroupDBEnt,
    modelTypes: ModelTypeDBEnt,
    prices: PriceDBEnt,
    accessories: AccessoryDBEnt,
    colors: ColorDBEnt,
    priceTypes: { table: PriceTypeDBEnt, key: ['priceListCode'] },
    cities: CityDBEnt,
    configs: { table: ConfigDBEnt, key: ['type', 'id'] },
    countryCodes: CountryCodeDBEnt,
    postcodeMaps: {
      table: PostcodeMappingDBEnt,
      convert: ({ postcode, ...others }) => ({ ...others, postCode: postcode }),
    },
    brandModels: BrandModelDBEnt,
  },
  isNeverEmpty: true,
  finish: markElectricGroups,
  texts: { done: 'Sync data successful', failed: 'Failed to sync all data' },
}

const MODEL_SPECS: SyncGroup<ModelSpecSync, SyncOptions> = {
  load: SyncService.syncModelSpecs,
  tables: { specFields: SpecFieldDBEnt, specValues: SpecValueDBEnt, specGroups: SpecGroupDBEnt },
  isAlwaysFull: true,
  isNeverEmpty: true,
  texts: { done: 'Sync model specs successful', failed: 'Failed to sync model specs' },
}

const SALES_ADVISERS: SyncGroup<SASync, SyncOptions> = {
  load: SyncService.syncSA,
  tables: { saList: SADBEnt },
  isAlwaysFull: true,
  texts: { none: 'No SA to sync', done: 'Sync SA successful', failed: 'Failed to sync SA' },
}

const SUB_DEALERS: SyncGroup<DealerSync, SyncOptions> = {
  load() {
    // Who sells electric cars does so for the head office.
    const dealerCode = isHQ08() || isEvCarSalesperson() ? HEAD_OFFICE : getQuickProfile()?.profile?.dealerCode
    return SyncService.syncDealer({ dealerCode: dealerCode ?? null })
  },
  tables: { subDealers: DealerDBEnt },
  isAlwaysFull: true,
  texts: { none: 'No dealers to sync', done: 'Sync dealers successful', failed: 'Failed to sync dealers' },
}

/** Cars, prices and the pick-lists of all forms. */
export const syncAllMasterData = ({ clear }: Clear = {}) => synchronise(MASTER_DATA, { clear })
export const syncModelSpecs = () => synchronise(MODEL_SPECS, {})
/** The sales advisers of the user's dealer. */
export const syncSA = () => synchronise(SALES_ADVISERS, {})
/** The sub-dealers of the user's dealer. */
export const syncDealer = () => synchronise(SUB_DEALERS, {})
