import { Calculator, Headset } from 'lucide-react'
import { AppIconTile } from './AppIconTile'

export function BeforeText() {
  return (
    <span style={{ display: 'flex', gap: 12, alignItems: 'center' }}>
      <AppIconTile icon={Headset} /> Contact Us
    </span>
  )
}

export function AboveText() {
  return (
    <span style={{ display: 'inline-grid', gap: 8, justifyItems: 'center' }}>
      <AppIconTile icon={Calculator} size={52} /> Loan Calculator
    </span>
  )
}
