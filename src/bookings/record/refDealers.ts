import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import { match } from '../../qel/core/QELStringUtil'
import { SyncBloc } from '../../sync/SyncBloc'
import { getDealerChoices } from '../../user/lookUps'
import { getQuickProfile, isEvCarSalesperson, isHQ08 } from '../../user/UserBloc'

// An electric car is sold by the head office, and handed over by a dealer: the booking's reference dealer.

/** The dealers that the user may choose: all for the head office, their own for those who sell electric cars. */
export async function getRefDealerList(): Promise<DashboardEvFilterBean[]> {
  if (!isHQ08() && !isEvCarSalesperson()) return []
  if (!(await SyncBloc.syncDealer()).success) return []
  const dealers = await getDealerChoices()
  return isHQ08() ? dealers : dealers.filter(({ value }) => isSame(value, getQuickProfile()?.dealerCode))
}

/** The dealer that a booking names. One whom the device does not know stays by the code. */
export async function getRefDealerBeanByDealerCode(code: string | null): Promise<DashboardEvFilterBean | null> {
  if (!code?.trim()) return null
  return findDealer(await getDealerChoices(), code) ?? { label: code, value: code }
}

/** By the code as a booking spells it. */
export const findDealer = (dealers: readonly DashboardEvFilterBean[], code: string | null | undefined) =>
  dealers.find(({ value }) => isSame(value, code))

const isSame = (code: string | null, other: string | null | undefined) =>
  match(code?.trim() || null, other?.trim() || null)
