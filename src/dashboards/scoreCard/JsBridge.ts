/** What a page of the score card gets its figures by. The app calls it once the page has loaded. */
export interface JsBridge<Figure = unknown> {
  setFormData(figures: readonly Figure[]): void
}

declare global {
  interface Window {
    JsBridge?: JsBridge
  }
}
