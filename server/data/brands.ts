import type { BrandModel } from '../../src/api/vehicles'
import type { Wire } from '../Wire'
import { RANGE } from './range'

/** What else people drive. A model's name belongs to one brand alone. */
const BRANDS = {
  KAVRO: RANGE.map(({ name }) => name),
  Aldemar: ['Aldemar A1', 'Aldemar A3', 'Aldemar Tura', 'Aldemar Vento Nova'],
  Borvik: ['Borvik 300', 'Borvik 500', 'Borvik Fjell'],
  Hanuri: ['Aroma', 'Beyul', 'Sorang', 'Tamna'],
  Kitanosu: ['Hoshi', 'Kaede', 'Mizu', 'Sora Wagon', 'Yamabiko'],
  Lumero: ['Lumero L2', 'Lumero L4', 'Lumero L6 Estate'],
  Nagamori: ['Akebono', 'Hibari', 'Komorebi', 'Shizuku', 'Tsubame'],
  Ostrava: ['Ostrava Linea', 'Ostrava Terra'],
  Tengfei: ['Lianhua 3', 'Lianhua 5', 'Xingguang EV'],
}

export function sampleBrandModels(): Wire<BrandModel>[] {
  return Object.entries(BRANDS).flatMap(([brand, models]) => models.map((model) => ({ model, brand, status: '1' })))
}
