interface Fields<T> {
  label: string | null
  /** Secondary text, such as what stands at the right end of a row. */
  detail: string | null
  /** The code that records keep. It is what makes two entries the same. */
  value: string | null
  /** A second value, such as the country's name beside its dialling code. */
  subValue: string | null
  payload: T | null
  /** Turns the label into what is shown. */
  formatter: ((label: string) => string | null) | null
}

/** One entry of a pick-list. */
export class AppDropdownSelectionBean<T = unknown> implements Readonly<Fields<T>> {
  readonly kind = 'AppDropdownSelectionBean'
  readonly label: string | null
  readonly detail: string | null
  readonly value: string | null
  readonly subValue: string | null
  readonly payload: T | null
  readonly formatter: Fields<T>['formatter']

  constructor(fields: Partial<Fields<T>>) {
    this.label = fields.label ?? null
    this.detail = fields.detail ?? null
    this.value = fields.value ?? null
    this.subValue = fields.subValue ?? null
    this.payload = fields.payload ?? null
    this.formatter = fields.formatter ?? null
  }

  /** What the user reads. */
  get title(): string {
    const { label, formatter } = this
    return (label !== null && formatter?.(label)) || label || ''
  }

  /** Entries are compared by their value alone: a stored choice finds its entry in a list loaded anew. */
  equals(other: AppDropdownSelectionBean | null | undefined): boolean {
    return other != null && other.value === this.value
  }
}

/** What a field holds that is chosen from a pick-list. */
export type Choice<T = unknown> = AppDropdownSelectionBean<T> | null
