import type { Accessory } from '../../src/api/vehicles'
import { money } from '../money'
import type { Wire } from '../Wire'
import { day } from './days'
import { RANGE } from './range'

interface Part {
  number: string
  name: string
  price: string
  kind: '1' | '2' | '3'
  isWithdrawn?: boolean
}

/** "1" and "2" are for the outside and the inside, "3" is window tint. Prices come as somebody typed them. */
const PARTS: Part[] = [
  { number: 'BK', name: 'Full Bodykit', price: '1,250.00', kind: '1' },
  { number: 'DV', name: 'Door Visors', price: '120.00', kind: '1' },
  { number: 'SP', name: 'Rear Spoiler', price: '380.00', kind: '1' },
  { number: 'MF', name: 'Mud Flaps', price: '65.00', kind: '1', isWithdrawn: true },
  { number: 'FM', name: 'Floor mats', price: '120.00', kind: '2' },
  { number: 'DC', name: 'Dashcam, front and rear', price: '499.00', kind: '2' },
  { number: 'SC', name: 'Leather Seat Covers', price: '1,680.00', kind: '2' },
  { number: 'T1', name: 'Window Tint Standard', price: '450.00', kind: '3' },
  { number: 'T2', name: 'Window Tint Security', price: '1,100.00', kind: '3' },
]

export function sampleAccessories(): Wire<Accessory>[] {
  const pairs = RANGE.filter(({ lacks }) => lacks !== 'accessories').flatMap((model) =>
    PARTS.map((part) => ({ model, part })),
  )
  return pairs.map(({ model, part }, index) => {
    const price = Number(part.price.replace(',', ''))
    return {
      id: String(index + 1),
      partNumber: `kv${model.id}-${part.number.toLowerCase()}`,
      description: part.name,
      dealerNetPrice: money(price * 0.8),
      customerPrice: money(price),
      retailPrice: part.price,
      createdDate: day(-200),
      modifiedDate: day(-45),
      status: part.isWithdrawn ? '0' : '1',
      modelGroupId: model.id,
      deleted_at: part.isWithdrawn ? day(-45) : null,
      accessoryType: part.kind,
    }
  })
}
