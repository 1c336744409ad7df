import { type ComponentType, lazy } from 'react'
import type { RouteTable } from './qel/ui/ScreenTable'
import './screens'

/** Loads a screen when it is first opened. */
function screen<Props>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> {
  return lazy(async () => ({ default: (await load()) as ComponentType<unknown> })) as unknown as ComponentType<Props>
}

export const routes: RouteTable = {
  Login: screen(() => import('./shell/LoginScreen').then((file) => file.LoginScreen)),
  Home: screen(() => import('./shell/HomeScreen').then((file) => file.HomeScreen)),
}
