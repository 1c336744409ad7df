import { configField } from '../qel/core/QELGlobalConfig'
import { QELNavigator } from '../qel/ui/QELNavigator'

export function openTerms(): void {
  const terms = { title: 'Terms & Privacy Policy', address: configField('privacy_policy_url') }
  QELNavigator.push('AppPdf', terms, { transition: 'BOTTOM_TOP' })
}
