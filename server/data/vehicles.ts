import type { Color, ModelGroup, ModelType } from '../../src/api/vehicles'
import type { Wire } from '../Wire'
import { day } from './days'
import { fileOf, isElectric, type Model, nameOf, RANGE, type Variant } from './range'

export function sampleModelGroups(): Wire<ModelGroup>[] {
  return RANGE.map((model) => ({
    modelGroupId: model.id,
    modelGroupDesc: model.name,
    status: '1',
    image: model.lacks === 'picture' ? null : `${fileOf(model)}.svg`,
    brochureLink: model.lacks === 'brochure' ? null : `/api/pages/brochures/${fileOf(model)}.html`,
  }))
}

export function sampleModelTypes(): Wire<ModelType>[] {
  return RANGE.flatMap((model) => model.variants.map((variant) => toModelType(model, variant)))
}

function toModelType(model: Model, variant: Variant): Wire<ModelType> {
  return {
    modelTypeCode: variant.code,
    modelTypeDesc: nameOf(model, variant),
    type: `${model.name} ${variant.type}`,
    fuel: isElectric(variant) ? 'ELECTRIC' : model.body === 'Pickup' ? 'DIESEL' : 'PETROL',
    transmission: variant.gearbox,
    cc: String(variant.cc),
    yearModel: day(0).slice(0, 4),
    bodyType: model.body.toUpperCase(),
    make: 'KAVRO',
    wheelBase: String(model.size[3]),
    assemblyType: isElectric(variant) ? 'CBU' : 'CKD',
    createdDate: day(-400),
    modifiedDate: day(-30),
    status: variant.isWithdrawn ? '0' : '1',
    modelGroupId: model.id,
    dealerInvolved: variant.dealers ?? [],
    showStatus: variant.isHidden ? '0' : '1',
    allDealers: variant.dealers ? '0' : '1',
    evStatus: isElectric(variant),
  }
}

interface Paint {
  code: string
  name: string
}

const PAINTS: Paint[] = [
  { code: 'W01', name: 'Jasmine White' },
  { code: 'S12', name: 'Monsoon Silver' },
  { code: 'R21', name: 'Hibiscus Red' },
  { code: 'B30', name: 'Lagoon Blue' },
  { code: 'G44', name: 'Granite Grey' },
  { code: 'K50', name: 'Midnight Black' },
  { code: 'Y63', name: 'Songket Gold' },
]

/** Variants come in most paints, so that a paint's code stands under many variants. */
export function sampleColors(): Wire<Color>[] {
  const variants = RANGE.flatMap((model) => model.variants).filter(({ lacks }) => lacks !== 'colours')
  const pairs = variants.flatMap((variant, index) =>
    PAINTS.filter((_, paint) => paint < 3 || (paint + index) % 2 === 0).map((paint) => ({ variant, paint })),
  )
  return pairs.map(({ variant, paint }, index) => ({
    id: String(index + 1),
    colorCode: paint.code,
    colorDesc: paint.name,
    interiorColorCode: variant.grade.startsWith('A') ? 'I2' : 'I1',
    interiorColorDesc: variant.grade.startsWith('A') ? 'Black and Red' : 'Black',
    status: '1',
    createdDate: day(-400),
    modifiedDate: day(-30),
    modelTypeCode: variant.code,
    deleted_at: null,
  }))
}
