import type { ComponentLoader } from './loadComponent'

/**
 * Every screen by name with the properties it is opened with. The app adds its own:
 * `declare module './qel/ui/ScreenTable' { interface ScreenTable { Login: object } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the app
export interface ScreenTable {}

/** What a screen that is opened for a result is closed with. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the app
export interface ScreenResults {}

export type ScreenName = keyof ScreenTable
/** Where each screen is loaded from. */
export type RouteTable = { readonly [Name in ScreenName]: ComponentLoader<ScreenTable[Name]> }
