import { endOfDay, startOfDay } from 'date-fns'
import { stringToDate } from '../qel/core/QELDTUtil'
import type { AppDropdownSelectionBean } from './AppDropdownSelectionBean'
import { AppFilterBean } from './AppFilterBean'

// The filters that the lists of records have in common.

/** A filter that takes one of its options; until then all records pass. */
export function choiceFilter(
  code: string,
  title: string,
  options: readonly AppDropdownSelectionBean[],
  all = 'All',
): AppFilterBean {
  return new AppFilterBean({ code, title, options, selectedTitle: all, selectedValue: 'all' })
}

export function createdDateFilter(): AppFilterBean {
  return new AppFilterBean({
    code: 'createdDate',
    title: 'Created Date',
    subFilters: [dayFilter('fromDate', 'From Date'), dayFilter('toDate', 'To Date')],
  })
}

function dayFilter(code: string, title: string): AppFilterBean {
  return new AppFilterBean({ code, title, selectedTitle: '-', selectedValue: '-', isDate: true })
}

/** How filters judge a record, by the filters' codes. */
export type FilterTests<Bean> = Record<string, (bean: Bean, filter: AppFilterBean) => boolean>

/** What stands for no choice. */
const NO_CHOICE = new Set([null, 'all', '-'])

/** Whether the user has chosen anything in the filter panel. */
export function isAnyChosen(filters: readonly AppFilterBean[]): boolean {
  return filters.some(({ subFilters, selectedValue }) =>
    subFilters.length > 0 ? isAnyChosen(subFilters) : !NO_CHOICE.has(selectedValue),
  )
}

/** Whether a record is among those that the user chose in the filter panel. */
export function passesFilters<Bean>(bean: Bean, filters: readonly AppFilterBean[], tests: FilterTests<Bean>): boolean {
  return filters.every((filter) => {
    if (filter.subFilters.length > 0) return passesFilters(bean, filter.subFilters, tests)
    const test = tests[filter.code]
    // Also with nothing chosen: whoever adds a filter learns it at once.
    if (!test) throw new Error(`The filter "${filter.code}" has no test`)
    return NO_CHOICE.has(filter.selectedValue) || test(bean, filter)
  })
}

/** The tests of `createdDateFilter`, whose days both count. */
export function createdDateTests<Bean>(createdOf: (bean: Bean) => Date | null): FilterTests<Bean> {
  return {
    fromDate(bean, filter) {
      const created = createdOf(bean)
      return created !== null && created >= startOfDay(dayOf(filter))
    },
    toDate(bean, filter) {
      const created = createdOf(bean)
      return created !== null && created <= endOfDay(dayOf(filter))
    },
  }
}

const dayOf = ({ selectedValue }: AppFilterBean) => stringToDate(selectedValue ?? '') ?? new Date(Number.NaN)
