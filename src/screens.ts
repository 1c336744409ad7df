/** Every screen by name, with the properties that it is opened with. routes.ts says where each is loaded from. */
export interface Screens {
  Login: object
  Home: object
}

declare module './qel/ui/ScreenTable' {
  interface ScreenTable extends Screens {}
}
