import type { ComponentProps } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import type { HomeBloc } from './HomeBloc'
import type { HomeTargetStack } from './HomeTargetStack'
import type { HomeTile } from './homeContent'

/** The home's tabs that the page leads to. */
export const [CONTACTS, REMINDERS] = [1, 2]

interface Tile {
  readonly label: string
  /** What the tile shows, as far as it is known. */
  readonly read: (home: HomeBloc) => Pick<ComponentProps<typeof HomeTargetStack>, 'value' | 'isOutdated' | 'targetText'>
  readonly unit?: string
  readonly open: (home: HomeBloc, onTabChange?: (tab: number) => void) => void
}

/** Where the figure of the tile stands beside its target. */
function against(name: 'prospect' | 'booking' | 'prospectTestDrive'): Tile['read'] {
  return ({ figures: { figures, isOutdated } }) => ({
    value: figures && (figures[name]?.actual ?? 0),
    isOutdated,
    targetText: targetText(figures?.[name]?.target),
  })
}

function alone(name: 'pendingBookingCount' | 'teamLeadEngagementRate', targetText?: string): Tile['read'] {
  return ({ figures: { figures, isOutdated } }) => ({
    value: figures && (figures[name] ?? 0),
    isOutdated,
    targetText,
  })
}

const targetText = (target: number | null | undefined) => `Target : ${target ?? 0}`

// Month and choice of cars go with the user to every list.

const openContacts =
  (customerType: Screens['LeadsProspectsContacts']['customerType']) =>
  ({ choice: { month, evFilter } }: HomeBloc) =>
    QELNavigator.push('LeadsProspectsContacts', { customerType, month, evFilter })

const openBookings =
  (opening: Screens['Booking']) =>
  ({ choice: { month, evFilter } }: HomeBloc) =>
    QELNavigator.push('Booking', { ...opening, month, evFilter })

const openTeam =
  (opening: Partial<Screens['TeamPerformance']>) =>
  ({ choice: { month, evFilter } }: HomeBloc) =>
    QELNavigator.push('TeamPerformance', { ...opening, month, evFilter })

const openDealers =
  (opening: Partial<Screens['DealerPerformance']>) =>
  ({ choice: { month, evFilter } }: HomeBloc) =>
    QELNavigator.push('DealerPerformance', { ...opening, month, evFilter })

export const TILES: Record<HomeTile, Tile> = {
  LEADS: {
    label: 'Lead',
    read: ({ leads: { figures, isOutdated } }) => ({ value: figures, isOutdated, targetText: 'No action yet' }),
    open: openContacts('LEAD'),
  },
  PROSPECTS: { label: 'Prospects', read: against('prospect'), open: openContacts('PROSPECT') },
  TEST_DRIVES: { label: 'Test Drive', read: against('prospectTestDrive'), open: openContacts('TESTDRIVE') },
  BOOKINGS: { label: 'Bookings', read: against('booking'), open: openBookings({ initialTab: 1 }) },
  APPOINTMENTS: {
    label: 'Appts.',
    read: ({ figures: { figures, isOutdated } }) => ({
      value: figures && (figures.appointment?.actual ?? 0),
      isOutdated,
      targetText: targetText(figures?.appointment?.suggested),
    }),
    open: (_, onTabChange) => onTabChange?.(REMINDERS),
  },

  TEAM_LEADS: {
    label: "Team's Lead\nEngagement\nRate",
    read: alone('teamLeadEngagementRate'),
    unit: '%',
    open: openTeam({ initialTab: 0 }),
  },
  TEAM_PROSPECTS: { label: "Team's\nProspects", read: against('prospect'), open: openTeam({ initialTab: 1 }) },
  TEAM_TEST_DRIVES: {
    label: "Team's\nTest Drive",
    read: against('prospectTestDrive'),
    open: openTeam({ initialTab: 0, isTestDrive: true }),
  },
  TEAM_BOOKINGS: { label: "Team's\nBookings", read: against('booking'), open: openTeam({ initialTab: 2 }) },
  APPROVALS: {
    label: 'Bookings\nApproval',
    read: alone('pendingBookingCount', 'Pending'),
    open: ({ choice: { month, evFilter } }) => QELNavigator.push('BookingsApproval', { month, evFilter }),
  },

  DEALER_PROSPECTS: { label: 'Prospects', read: against('prospect'), open: openDealers({ initialTab: 1 }) },
  DEALER_TEST_DRIVES: {
    label: 'Test Drive',
    read: against('prospectTestDrive'),
    open: openDealers({ initialTab: 0, isTestDrive: true }),
  },
  // The top management has no tab with prospects before it.
  DEALER_BOOKINGS: {
    label: 'Bookings',
    read: against('booking'),
    open: (home) => openDealers({ initialTab: home.scope === 'COUNTRY' ? 1 : 2 })(home),
  },
}

/** What the gauge leads to. */
export function openRegistrations(home: HomeBloc): void {
  const open = {
    OWN: openBookings({ initialTab: 1, registeredOnly: true }),
    TEAM: openTeam({ initialTab: 2 }),
    DEALERS: openDealers({ initialTab: 0 }),
    COUNTRY: openDealers({ initialTab: 0 }),
  }
  open[home.scope](home)
}
