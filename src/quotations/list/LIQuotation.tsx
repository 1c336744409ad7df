import { FileText } from 'lucide-react'
import { withoutDash } from '../../forms/names'
import { color } from '../../model/color'
import { QuotationStatus } from '../../model/QuotationStatus'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { isCSM, isSM } from '../../user/UserBloc'
import { AppSaleCard, AppSaleFact } from '../../widgets/cards/AppSaleCard'
import type { GroupedQuotationBean } from '../GroupedQuotationBean'

/** A quotation at a glance. Only those of corporate sales wait for a decision. */
export function LIQuotation({ bean, onItemClick }: QELListItemProps<GroupedQuotationBean>) {
  const { type, head, status, quotationIds } = bean
  const car = type === 'FLEET' ? `Fleet: ${quotationIds.length}` : head.modelTypeDesc
  return (
    <AppSaleCard
      adviser={isSM() ? head.saName : undefined}
      type={`Quotation - ${type}`}
      typeColor={color('quotationPending')}
      date={head.modifiedDate}
      icon={FileText}
      status={isCSM() ? status.display : undefined}
      statusColor={(isCSM() ? status : QuotationStatus.PENDING).color}
      name={withoutDash(head.callingName).toUpperCase()}
      onPress={() => onItemClick()}
    >
      {car && <span>{car}</span>}
      <AppSaleFact label="Quotation No." text={head.quotationNo} />
    </AppSaleCard>
  )
}
