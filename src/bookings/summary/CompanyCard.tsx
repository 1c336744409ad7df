import { observer } from 'mobx-react-lite'
import { AppDetail } from '../../widgets/cards/AppDetail'
import { companyAddressInfo, companyContactInfo, companyIndustryInfo } from '../bookingTexts'
import { type CardProps, SummaryCard, SummaryFacts } from './SummaryCard'

export const CompanyCard = observer(function CompanyCard({ booking, onEdit }: CardProps) {
  return (
    <SummaryCard title="Company Details" onEdit={onEdit}>
      <SummaryFacts>
        <AppDetail label="Company Name" text={booking.compName} />
        <AppDetail label="Company Registration No." text={booking.compRegNo} />
        <AppDetail label="Company Industry" text={companyIndustryInfo(booking)} />
        <AppDetail label="Company Type" text={booking.compType?.title} />
        <AppDetail label="Company Telephone No." text={companyContactInfo(booking)} />
        <AppDetail label="Company Address" text={companyAddressInfo(booking)} />
      </SummaryFacts>
    </SummaryCard>
  )
})
