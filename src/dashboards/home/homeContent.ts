import { HEAD_OFFICE, isCSM, isEvCarSalesperson, isHQ08, isSM, isTM, isTMScreen } from '../../user/UserBloc'

/** What decides on somebody's home page. */
export interface HomeUser {
  /** Whose figures are shown: the user's own, a team's, or those of dealers or the country. */
  readonly scope: 'OWN' | 'TEAM' | 'DEALERS' | 'COUNTRY'
  readonly isHeadOffice: boolean
  readonly sellsElectricCars: boolean
  readonly sellsToCompanies: boolean
}

export type HomeTile =
  | 'LEADS'
  | 'PROSPECTS'
  | 'TEST_DRIVES'
  | 'BOOKINGS'
  | 'APPOINTMENTS'
  | 'TEAM_LEADS'
  | 'TEAM_PROSPECTS'
  | 'TEAM_TEST_DRIVES'
  | 'TEAM_BOOKINGS'
  | 'APPROVALS'
  | 'DEALER_PROSPECTS'
  | 'DEALER_TEST_DRIVES'
  | 'DEALER_BOOKINGS'

/** What the page shows beside the month's figures. */
export type HomePart = 'QUOTATIONS' | 'PRE_BOOKINGS' | 'NEW_LEADS' | 'DRAFTS' | 'REMINDERS' | 'CONTACTS'

export interface HomeContent {
  readonly tiles: readonly HomeTile[]
  /** What can be chosen beside the month. */
  readonly choice: 'CARS' | 'DEALER' | null
  readonly parts: readonly HomePart[]
}

export function getHomeUser(): HomeUser {
  return {
    scope: isTM() ? 'COUNTRY' : isTMScreen() ? 'DEALERS' : isSM() ? 'TEAM' : 'OWN',
    isHeadOffice: isHQ08(),
    sellsElectricCars: isEvCarSalesperson(),
    sellsToCompanies: isCSM(),
  }
}

export const choosesDealer = ({ scope, isHeadOffice }: HomeUser) => scope === 'TEAM' && isHeadOffice

/** What somebody finds at home. The dealer is the one that the head office's managers have chosen. */
export function getHomeContent(user: HomeUser, dealerCode: string): HomeContent {
  const { scope, sellsElectricCars, sellsToCompanies } = user
  if (scope === 'COUNTRY') return { tiles: ['DEALER_BOOKINGS'], choice: 'CARS', parts: [] }
  if (scope === 'DEALERS') {
    return { tiles: ['DEALER_PROSPECTS', 'DEALER_TEST_DRIVES', 'DEALER_BOOKINGS'], choice: 'CARS', parts: [] }
  }
  const quotations: HomePart[] = sellsToCompanies ? ['QUOTATIONS'] : []
  const isOwnTeam = !choosesDealer(user) || dealerCode === HEAD_OFFICE
  const choice = choosesDealer(user) ? 'DEALER' : 'CARS'
  const testDrives = (tile: HomeTile) => (sellsToCompanies ? [] : [tile])
  return {
    choice: sellsElectricCars ? choice : null,
    ...(scope === 'TEAM'
      ? {
          tiles: isOwnTeam
            ? ['TEAM_LEADS', 'TEAM_PROSPECTS', ...testDrives('TEAM_TEST_DRIVES'), 'TEAM_BOOKINGS', 'APPROVALS']
            : ['APPROVALS'],
          parts: [...quotations, 'PRE_BOOKINGS', 'NEW_LEADS', 'DRAFTS'],
        }
      : {
          tiles: ['LEADS', 'PROSPECTS', ...testDrives('TEST_DRIVES'), 'BOOKINGS', 'APPOINTMENTS'],
          parts: [...quotations, 'PRE_BOOKINGS', 'DRAFTS', 'REMINDERS', 'CONTACTS'],
        }),
  }
}
