/** Leads to the first of a few fields that must all be filled in, and are not. */
export function leadToEmpty(form: HTMLElement | null): void {
  Array.from(form?.querySelectorAll('input') ?? [])
    .find(({ value }) => !value)
    ?.focus()
}
