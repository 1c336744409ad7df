import { computed, makeObservable, observable } from 'mobx'
import type { AppDropdownSelectionBean } from './AppDropdownSelectionBean'

type OptionsLoader = (
  parent: AppFilterBean | null,
  filter: AppFilterBean,
) => readonly AppDropdownSelectionBean[] | Promise<readonly AppDropdownSelectionBean[]>

interface Fields {
  /** What the screen knows the filter by. */
  code: string
  title: string
  selectedTitle: string | null
  selectedValue: string | null
  /** The filter whose choice this one depends on, as a city on its state. */
  parent: AppFilterBean | null
  /** Makes it a group of filters. */
  subFilters: readonly AppFilterBean[]
  options: readonly AppDropdownSelectionBean[]
  /** Takes the place of `options`, and runs anew when the parent's choice changes. It may reset the filter's own choice. */
  optionsLoader: OptionsLoader | null
  isDate: boolean
  isExpanded: boolean
}

/** A filter of a list screen: one choice out of several, a date, or a group of such filters. */
export class AppFilterBean implements Readonly<Fields> {
  readonly code: string
  readonly title: string
  selectedTitle: string | null
  selectedValue: string | null
  readonly parent: AppFilterBean | null
  readonly subFilters: readonly AppFilterBean[]
  readonly options: readonly AppDropdownSelectionBean[]
  readonly optionsLoader: OptionsLoader | null
  readonly isDate: boolean
  isExpanded: boolean

  constructor(fields: Pick<Fields, 'code' | 'title'> & Partial<Fields>) {
    this.code = fields.code
    this.title = fields.title
    this.selectedTitle = fields.selectedTitle ?? null
    this.selectedValue = fields.selectedValue ?? null
    this.parent = fields.parent ?? null
    this.subFilters = fields.subFilters ?? []
    this.options = fields.options ?? []
    this.optionsLoader = fields.optionsLoader ?? null
    this.isDate = fields.isDate ?? false
    this.isExpanded = fields.isExpanded ?? false
    makeObservable(this, {
      selectedTitle: observable,
      selectedValue: observable,
      isExpanded: observable,
      key: computed,
    })
  }

  /** Changes whenever the options have to be loaded anew. */
  get key(): string {
    return `${this.code} ${this.parent?.selectedValue ?? null}`
  }
}

/** Filters to work on, which leave the given ones alone. Those that depend on each other do so among the copies. */
export function copyFilters(filters: readonly AppFilterBean[]): AppFilterBean[] {
  const copies = new Map<AppFilterBean, AppFilterBean>()
  const copy = (filter: AppFilterBean): AppFilterBean => {
    const made = copies.get(filter)
    if (made) return made
    const parent = filter.parent && copy(filter.parent)
    const { selectedTitle, selectedValue, isExpanded } = filter
    const subFilters = filter.subFilters.map(copy)
    const fresh = new AppFilterBean({ ...filter, selectedTitle, selectedValue, isExpanded, parent, subFilters })
    copies.set(filter, fresh)
    return fresh
  }
  return filters.map(copy)
}
