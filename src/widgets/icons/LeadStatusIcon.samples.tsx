import { LeadStatusType } from '../../model/LeadStatusType'
import { LeadStatusIcon } from './LeadStatusIcon'

export function AllStatuses() {
  return Object.values(LeadStatusType).map((status) => <LeadStatusIcon key={status.name} status={status} />)
}

export function Large() {
  return <LeadStatusIcon status={LeadStatusType.HOT} size={64} />
}
