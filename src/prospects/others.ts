import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { match } from '../qel/core/QELStringUtil'

type Entry = AppDropdownSelectionBean

/** Whether the user has to say in own words what is meant. */
export const isOthers = (entry: Entry | null) => match(entry?.title, 'others')

/** The same for lists whose entry says more, such as "Others (Please Specify)". */
export const mentionsOthers = (entry: Entry | null) => entry?.title.toLowerCase().includes('others') ?? false
