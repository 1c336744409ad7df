import {
  BookOpen,
  BriefcaseBusiness,
  Calculator,
  ClipboardCheck,
  Columns2,
  FileText,
  GraduationCap,
  Headset,
  History,
  Info,
  LogOut,
  type LucideIcon,
  Newspaper,
  NotebookPen,
  RefreshCw,
  ShieldCheck,
  Trophy,
  UserRoundPlus,
} from 'lucide-react'
import { configField } from '../../qel/core/QELGlobalConfig'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { getOwnEvFilter, isDO, isSM, isTMScreen } from '../../user/UserBloc'
import { openProductInformation } from '../openProductInformation'
import { openTerms } from '../openTerms'
import { askToSignOut } from '../signOut'
import { showAbout } from './showAbout'

interface MoreEntry {
  readonly title: string
  readonly icon: LucideIcon
  readonly open: () => unknown
}

export const MoreActionType = {
  NewLeads: {
    title: 'New Leads',
    icon: UserRoundPlus,
    open: () => QELNavigator.push('Lead', {}, { transition: 'BOTTOM_TOP' }),
  },
  Booking: {
    title: 'Bookings',
    icon: NotebookPen,
    open: () => QELNavigator.push('Booking', { evFilter: getOwnEvFilter() }),
  },
  BookingApproval: {
    title: 'Bookings Approval',
    icon: ClipboardCheck,
    open: () => QELNavigator.push('BookingsApproval', { evFilter: getOwnEvFilter() }),
  },
  Quotations: { title: 'Quotations', icon: FileText, open: () => QELNavigator.push('Quotation') },
  ScoreCard: { title: 'Score Card', icon: Trophy, open: () => QELNavigator.push('ScoreCard') },
  Catalogue: { title: 'Catalogue', icon: BookOpen, open: () => QELNavigator.push('VehicleCatalogue') },
  LoanCalculator: { title: 'Loan Calculator', icon: Calculator, open: () => QELNavigator.push('LoanCalculator') },
  CompareSheet: { title: 'Compare Sheet', icon: Columns2, open: () => QELNavigator.push('CompareSheet') },
  SalesKit: {
    title: 'Sales Kit',
    icon: BriefcaseBusiness,
    open: () => QELNavigator.push('WebView', { title: 'Sales Kit', addresses: [configField('sales_kit_url')] }),
  },
  ProductInformation: {
    title: 'Product Information',
    icon: Newspaper,
    open: () => openProductInformation(),
  },
  SyncSetting: { title: 'Sync Setting', icon: RefreshCw, open: () => QELNavigator.push('SyncSetting') },
  ActivityHistory: { title: 'Activity History', icon: History, open: () => QELNavigator.push('ActivityHistory') },
  Tutorial: { title: 'Tutorial', icon: GraduationCap, open: () => QELNavigator.push('Tutorial') },
  ContactUs: { title: 'Contact Us', icon: Headset, open: () => QELNavigator.push('ContactUs') },
  About: { title: 'About', icon: Info, open: showAbout },
  TermsAndPrivacyPolicy: { title: 'Terms & Privacy Policy', icon: ShieldCheck, open: openTerms },
  Logout: { title: 'Logout', icon: LogOut, open: askToSignOut },
} satisfies Record<string, MoreEntry>

type MoreAction = keyof typeof MoreActionType

const TOOLS: MoreAction[] = ['Catalogue', 'LoanCalculator', 'CompareSheet', 'SalesKit', 'ProductInformation']

/** What the user's role finds in the menu, group by group. */
export function getMoreListing(): MoreEntry[][] {
  const groups: MoreAction[][] = isTMScreen()
    ? [isDO() ? [] : ['ScoreCard'], TOOLS, ['SyncSetting'], ['ContactUs', 'About', 'TermsAndPrivacyPolicy'], ['Logout']]
    : [
        isSM() ? ['NewLeads', 'BookingApproval', 'Quotations'] : ['Booking', 'Quotations'],
        TOOLS,
        ['SyncSetting', 'ActivityHistory'],
        ['Tutorial', 'ContactUs', 'About', 'TermsAndPrivacyPolicy'],
        ['Logout'],
      ]
  return groups.filter((group) => group.length > 0).map((group) => group.map((action) => MoreActionType[action]))
}
