import layout from '../layout.module.css'
import { AppDetail } from './AppDetail'

export const fullWidth = true

export function OnADetailPage() {
  return (
    <main className={layout.page}>
      <dl className={`${layout.card} ${layout.dividedColumn} ${layout.details}`}>
        <AppDetail label="Mobile No." text={'(mobile) (+60) 12-345 6789\n(office) (+60) 3-1234 5678'} />
        <AppDetail label="Email Address" text={null} />
        <div className={layout.pair}>
          <AppDetail label="Marital Status" text="Married" />
          <AppDetail label="Monthly Income" text="RM 5,000 - RM 8,000" />
        </div>
      </dl>
    </main>
  )
}
