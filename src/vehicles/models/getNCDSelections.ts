import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'

const ncdEntry = (payload: number, value = `${payload}`, label = `${payload}%`) =>
  new AppDropdownSelectionBean({ value, label, payload })

const CHOICES = [...[0, 25, 30, 38.33, 45, 55].map((rate) => ncdEntry(rate)), ncdEntry(0, '', 'No insurance')]

/** The no-claim discounts of the insurance; the payload is the percentage. */
export function getNCDSelections(): readonly AppDropdownSelectionBean<number>[] {
  return CHOICES
}

/** The discount that a stored percentage stands for. One that is not on the list becomes an entry of its own. */
export function findNCD(stored: string | null | undefined): AppDropdownSelectionBean<number> | null {
  const rate = stored?.trim() ? Number(stored) : Number.NaN
  if (Number.isNaN(rate)) return null
  return CHOICES.find(({ payload }) => payload === rate) ?? ncdEntry(rate)
}
