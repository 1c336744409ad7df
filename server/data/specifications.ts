import type { SpecField, SpecGroup, SpecValue } from '../../src/api/specifications'
import type { Wire } from '../Wire'
import { day } from './days'
import { isElectric, type Model, RANGE, type Variant } from './range'

type Value = (model: Model, variant: Variant) => string | null

const isTopGrade = ({ grade }: Variant) => /^[AHPST]/.test(grade)
const yesOrNo = (has: boolean) => (has ? 'Yes' : 'No')
const millimetres = (side: 0 | 1 | 2 | 3): Value => {
  return ({ size }) => `${size[side].toLocaleString('en')} mm`
}

/** The lines of the sheet under their headings. A variant has no value in a line that does not concern it. */
const SHEET: Record<string, Record<string, Value>> = {
  'Engine and Motor': {
    'Engine Capacity': (_, variant) => (isElectric(variant) ? null : `${variant.cc.toLocaleString('en')} cc`),
    'Battery Capacity': (_, variant) => (isElectric(variant) ? `${variant.type.slice(1)} kWh` : null),
    'Maximum Output': (_, { kilowatts }) => `${kilowatts} kW (${Math.round(kilowatts * 1.341)} hp)`,
    Transmission: (_, { gearbox }) => gearbox,
    'Driving Range': (_, variant) => (isElectric(variant) ? `${Number(variant.type.slice(1)) * 7} km` : null),
  },
  'Dimensions and Space': {
    Length: millimetres(0),
    Width: millimetres(1),
    Height: millimetres(2),
    Wheelbase: millimetres(3),
    Seats: ({ seats }) => String(seats),
    'Boot Space': ({ boot }) => `${boot.toLocaleString('en')} litres`,
  },
  Safety: {
    Airbags: (_, variant) => (isTopGrade(variant) ? '6' : '2'),
    'Stability Control': () => 'Yes',
    'Autonomous Emergency Braking': (_, variant) => yesOrNo(isTopGrade(variant)),
    'Reverse Camera': (_, variant) => yesOrNo(variant.price > 45000),
    'Lane Keeping': (_, variant) => yesOrNo(variant.price > 100000),
  },
  'Comfort and Convenience': {
    'Touch Screen': (_, { price }) => (price > 90000 ? '12.3 inch' : price > 45000 ? '9 inch' : null),
    'Air Conditioning': (_, variant) => (isTopGrade(variant) ? 'Automatic' : 'Manual'),
    'Keyless Entry': (_, { price }) => yesOrNo(price > 45000),
    'Seat Material': (_, variant) => (isTopGrade(variant) ? 'Leather' : 'Fabric'),
    Wheels: (_, { price }) => `${Math.min(18, 14 + Math.floor(price / 25000))} inch`,
  },
}

const record = () => ({
  createdDate: day(-400),
  modifiedDate: day(-30),
  status: '1',
  createdBy: 'system',
  modifiedBy: 'system',
})

export function sampleSpecGroups(): Wire<SpecGroup>[] {
  return Object.keys(SHEET).map((name, index) => ({ specGroupId: String(index + 1), name, ...record() }))
}

export function sampleSpecFields(): Wire<SpecField>[] {
  return lines().map(({ name, ids }) => ({ name, ...ids, ...record() }))
}

/** A vehicle is named here by texts: "Cemara", "1.5" and "AV". */
export function sampleSpecValues(): Wire<SpecValue>[] {
  const variants = RANGE.flatMap((model) => model.variants.map((variant) => ({ model, variant })))
  const values = variants.flatMap(({ model, variant }) =>
    lines().flatMap(({ ids, read }) => {
      const value = read(model, variant)
      const { type, grade } = variant
      return value === null ? [] : { model: model.name, type, variant: grade, value, unit: null, ...ids, ...record() }
    }),
  )
  return values.map((value, index) => ({ specValueId: String(index + 1), ...value }))
}

function lines() {
  return Object.values(SHEET).flatMap((fields, group) =>
    Object.entries(fields).map(([name, read], field) => ({
      name,
      read,
      ids: { specFieldId: String((group + 1) * 100 + field + 1), specGroupId: String(group + 1) },
    })),
  )
}
