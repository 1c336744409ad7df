import type { RouteTable } from './qel/ui/ScreenTable'
import './screens'

export const routes: RouteTable = {
  Login: () => import('./shell/LoginScreen').then((file) => file.LoginScreen),
  Home: () => import('./shell/HomeScreen').then((file) => file.HomeScreen),
  WebView: () => import('./shell/pages/WebViewScreen').then((file) => file.WebViewScreen),
  AppPdf: () => import('./shell/pages/PdfScreen').then((file) => file.PdfScreen),
  AddUpdateSignature: () => import('./shell/SignatureScreen').then((file) => file.SignatureScreen),
  ContactUs: () => import('./shell/ContactUsScreen').then((file) => file.ContactUsScreen),
}
