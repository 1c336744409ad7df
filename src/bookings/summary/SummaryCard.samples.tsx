import { AppDetail } from '../../widgets/cards/AppDetail'
import { toast } from '../../widgets/dialogs/toast'
import layout from '../../widgets/layout.module.css'
import { SummaryCard, SummaryFacts } from './SummaryCard'

export const fullWidth = true

export function OnTheSummary() {
  return (
    <main className={layout.page}>
      <SummaryCard title="Individual Details" onEdit={() => toast('Back to the step')}>
        <SummaryFacts>
          <AppDetail label="Name" text="TAN WEI LING" />
          <AppDetail label="TIN No." text={null} />
          <div className={layout.pair}>
            <AppDetail label="Date of Birth" text="28 Feb 1990" />
            <AppDetail label="Age" text="36 years old" />
          </div>
          <AppDetail label="Address" text={'12 Jalan Bukit\n50480 Kuala Lumpur'} />
        </SummaryFacts>
      </SummaryCard>
      <SummaryCard title="Booking Details">
        <SummaryFacts>
          <AppDetail label="JPJ Owner Category" text="Individu" />
        </SummaryFacts>
      </SummaryCard>
    </main>
  )
}
