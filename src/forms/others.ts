import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { match } from '../qel/core/QELStringUtil'

type Entry = AppDropdownSelectionBean

// Which entry of a list asks for own words differs from form to form.

/** Whether the user has to say in own words what is meant. */
export const isOthers = (entry: Entry | null) => match(entry?.title, 'others')

/** The same for lists whose entry says more, such as "Others (Please Specify)". */
export const mentionsOthers = (entry: Entry | null) => entry?.title.toLowerCase().includes('others') ?? false

/** The server writes "OTHERS" in capitals where the own words may not be missing. */
export const mustSpecify = (entry: Entry | null) => entry?.title.includes('OTHERS') ?? false

/** The industry of a company that books a car. */
export const isOtherIndustry = (entry: Entry | null) => match(entry?.title, 'others (please specify)')
