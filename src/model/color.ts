import { colorProperty } from '../qel/theme/colorProperty'

/** The colours of the theme that code refers to. */
export const colorNames = [
  'bookingFleet',
  'bookingNormal',
  'leadCold',
  'leadCust',
  'leadHot',
  'leadKiv',
  'leadNI',
  'leadNoResponse',
  'leadWarm',
  'leadWon',
  'quotationApproved',
  'quotationPending',
  'quotationRejected',
  'textBrown',
  'textGray',
  'textRed',
] as const
type ColorName = (typeof colorNames)[number]

/** A named colour for the `style` of an element: `leadHot` gives `var(--lead-hot)`. */
export function color(name: ColorName): string {
  return `var(${colorProperty(name)})`
}
