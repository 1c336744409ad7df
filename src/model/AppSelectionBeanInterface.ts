/** What a selection field can hold. */
export interface AppSelectionBeanInterface {
  /** The text that the field shows. */
  getTitle(): string
}
