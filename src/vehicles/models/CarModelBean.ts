import type { ModelGroupDB, ModelTypeDB, PriceDB } from '../../db/vehicles'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { entry } from '../../model/entry'
import { pick } from '../../qel/core/pick'
import { toCents } from '../../qel/core/QELMoneyUtil'

/** What a variant's row of a price list says, as decimal texts. */
const PRICE_COLUMNS = [
  'sellingPrice',
  'insurancePremium',
  'priceListCode',
  'roadTax',
  'registrationFee',
  'numberPlate',
  'ownershipEndorsementFee',
  'gstTaxCode',
  'insuranceStampDuty',
  'sumInsured',
  'adminHandlingCharges',
  'compRoadTax',
  'compRegistrationFee',
  'compNumberPlate',
  'compOwnershipEndorsementFee',
  'fgnRoadTax',
  'fgnRegistrationFee',
  'fgnNumberPlate',
  'fgnOwnershipEndorsementFee',
] as const satisfies readonly (keyof PriceDB)[]

type PriceColumn = (typeof PRICE_COLUMNS)[number]

/** A model, or a variant of it with its row of one price list. */
export interface CarModelBean extends Readonly<Record<PriceColumn, string | null>> {
  readonly kind: 'CarModelBean'
  readonly modelGroupId: string | null
  readonly modelGroupDesc: string | null
  /** The picture's file name. */
  readonly modelGroupImage: string | null
  readonly modelTypeCode: string | null
  /** The variant's name. */
  readonly variant: string | null
  readonly model: string | null
  readonly type: string | null
  readonly evStatus: boolean
}

const NO_PRICE = Object.fromEntries(PRICE_COLUMNS.map((column) => [column, null])) as Record<PriceColumn, null>

/** A bean with the given fields; the price comes from a row of the price list, where there is one. */
export function carModel(fields: Partial<CarModelBean>, price?: PriceDB | null): CarModelBean {
  return {
    kind: 'CarModelBean',
    modelGroupId: null,
    modelGroupDesc: null,
    modelGroupImage: null,
    modelTypeCode: null,
    variant: null,
    model: null,
    type: null,
    evStatus: false,
    ...NO_PRICE,
    ...fields,
    ...(price && pick(price, PRICE_COLUMNS)),
  }
}

/** A model by itself. */
export function modelOf({ modelGroupId, modelGroupDesc, image }: ModelGroupDB, evStatus: boolean | null): CarModelBean {
  return carModel({ modelGroupId, modelGroupDesc, modelGroupImage: image, evStatus: evStatus === true })
}

/** A variant of a model, with its row of a price list. */
export function variantOf(group: ModelGroupDB, variant: ModelTypeDB, price: PriceDB | null | undefined): CarModelBean {
  const { modelTypeCode, modelTypeDesc, type, evStatus } = variant
  return carModel({ ...modelOf(group, evStatus), modelTypeCode, variant: modelTypeDesc, model: type }, price)
}

/** The price as a number, to compare and to show; 0 where there is none. */
export function sellingPriceOf({ sellingPrice }: CarModelBean): number {
  return Number(toCents(sellingPrice)) / 100
}

/** A variant on a pick-list. */
export function variantEntry(variant: CarModelBean): AppDropdownSelectionBean<CarModelBean> {
  return entry(variant.modelTypeCode, variant.variant, { payload: variant })
}
