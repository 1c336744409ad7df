/** Every screen by name, with the properties that it is opened with. routes.ts says where each is loaded from. */
export interface Screens {
  Login: object
  Home: object
  /** One page, or two under the tabs "Video" and "News"; 1 starts on the second. An absent address opens no page. */
  WebView: { title: string; addresses: readonly (string | null)[]; startingTab?: number }
  AppPdf: { title: string; address: string | null }
  AddUpdateSignature: object
  ContactUs: object
}

/** What screens are closed with when they have done their work. */
interface Results {
  AddUpdateSignature: true
  ContactUs: true
}

declare module './qel/ui/ScreenTable' {
  interface ScreenTable extends Screens {}
  interface ScreenResults extends Results {}
}
