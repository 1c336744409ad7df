import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { isNumberKnown } from '../../user/lookUps'
import { toast, whileLoading } from '../../widgets/dialogs/ViewBloc'

/** Opens what an adviser sold. Nobody's list is empty only because the device can't tell which bookings are theirs. */
export async function showAdviserBookings(opening: Screens['AdviserBookings']): Promise<void> {
  const { adviser } = opening
  // An adviser may be new.
  if (!(await isNumberKnown(adviser))) await whileLoading(SyncBloc.syncSA)
  if (await isNumberKnown(adviser)) QELNavigator.push('AdviserBookings', opening)
  else toast('SA not found')
}
