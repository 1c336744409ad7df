import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'

const choice = (value: string, label = `${value}%`) =>
  new AppDropdownSelectionBean({ value, label, payload: Number(value) })

const CHOICES = [...['0', '25', '30', '38.33', '45', '55'].map((rate) => choice(rate)), choice('', 'No insurance')]

/** The no-claim discounts that can be chosen; the payload is the percentage. */
export function getNCDSelections(): readonly AppDropdownSelectionBean<number>[] {
  return CHOICES
}

/** The entry for a stored percentage; one that cannot be chosen becomes an entry of its own. */
export function findNcd(stored: string | null | undefined): AppDropdownSelectionBean<number> | null {
  const rate = stored ? Number(stored) : Number.NaN
  if (!Number.isFinite(rate)) return null
  return CHOICES.find(({ payload }) => payload === rate) ?? choice(`${rate}`)
}
