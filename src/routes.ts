import type { RouteTable } from './qel/ui/ScreenTable'
import './screens'

export const routes: RouteTable = {
  Login: () => import('./shell/LoginScreen').then((file) => file.LoginScreen),
  Home: () => import('./shell/HomeScreen').then((file) => file.HomeScreen),
}
