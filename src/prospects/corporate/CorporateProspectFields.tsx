import { usePageStands } from '../../qel/ui/usePageStands'
import { AppFormTips } from '../../widgets/notices/AppFormTips'
import { CompanyAddress } from './CompanyAddress'
import { CompanyInfo } from './CompanyInfo'
import type { CorporateProspectBean } from './CorporateProspectBean'
import { CustomerStatus } from './CustomerStatus'
import { Leasing } from './Leasing'
import { OtherDetails } from './OtherDetails'
import { PurchaserProfile } from './PurchaserProfile'
import { PurchaseTrend } from './PurchaseTrend'
import { StaffBenefits } from './StaffBenefits'
import { VehicleDetails } from './VehicleDetails'
import { VehicleUsage } from './VehicleUsage'

export function CorporateProspectFields({ bean }: { bean: CorporateProspectBean }) {
  const isWhole = usePageStands() || bean.isEdit // a stored company may be saved at once
  return (
    <>
      {!bean.isEdit && <AppFormTips text="Add a new prospect by completing all the fields required below" />}
      <PurchaserProfile bean={bean} />
      <CompanyInfo bean={bean} />
      {isWhole && (
        <>
          <CompanyAddress bean={bean} />
          <VehicleUsage bean={bean} />
          <PurchaseTrend bean={bean} />
          <StaffBenefits bean={bean} />
          <Leasing bean={bean} />
          <CustomerStatus bean={bean} />
          <VehicleDetails bean={bean} />
          <OtherDetails bean={bean} />
        </>
      )}
    </>
  )
}
