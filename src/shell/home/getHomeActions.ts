import { CalendarPlus, FilePlus2, type LucideIcon, NotebookPen, UserRoundPlus } from 'lucide-react'
import type { ScreenName } from '../../qel/ui/ScreenTable'
import { isCSM, isSA } from '../../user/UserBloc'

export type Form = Extract<ScreenName, 'AddActivity' | 'CorporateProspect' | 'IndividualProspect' | 'NewQuotation'>

interface Entry {
  readonly title: string
  /** What it opens: a form, or the question for the kind of booking. */
  readonly code: Form | 'BOOKING'
}

export interface HomeAction {
  readonly title: string
  readonly icon: LucideIcon
  readonly code?: Entry['code']
  /** In place of a code: what to choose from. */
  readonly entries?: readonly Entry[]
}

/** What the user's role can add from the home screen. */
export function getHomeActions(): HomeAction[] {
  return [
    isSA() ? getProspectAction() : { title: 'Add Booking', icon: NotebookPen, code: 'BOOKING' },
    { title: 'Add Follow-up Reminder', icon: CalendarPlus, code: 'AddActivity' },
    { title: 'New Quotation', icon: FilePlus2, code: 'NewQuotation' },
  ]
}

function getProspectAction(): HomeAction {
  const action = { title: 'Add New Prospect', icon: UserRoundPlus }
  if (!isCSM()) return { ...action, code: 'IndividualProspect' }
  return {
    ...action,
    entries: [
      { title: 'Individual Prospect', code: 'IndividualProspect' },
      { title: 'Corporate Prospect', code: 'CorporateProspect' },
    ],
  }
}
