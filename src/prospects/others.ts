import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { compareTexts } from '../qel/core/compareTexts'
import { match } from '../qel/core/QELStringUtil'

type Entry = AppDropdownSelectionBean

/** Whether the user has to say in own words what is meant. */
export const isOthers = (entry: Entry | null) => match(entry?.title, 'others')

/** The same for lists whose entry says more, such as "Others (Please Specify)". */
export const mentionsOthers = (entry: Entry | null) => entry?.title.toLowerCase().includes('others') ?? false

/** A pick-list by its titles, with "Others" at the end. */
export function othersLast(load: () => Promise<Entry[]>): () => Promise<Entry[]> {
  return async () => {
    const sorted = (await load()).sort((a, b) => compareTexts(a.title.toLowerCase(), b.title.toLowerCase()))
    const others = sorted.find(mentionsOthers)
    return others ? [...sorted.filter((each) => each !== others), others] : sorted
  }
}
