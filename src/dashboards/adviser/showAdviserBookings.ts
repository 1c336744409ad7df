import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { isNumberKnown } from '../../user/lookUps'
import { toast } from '../../widgets/dialogs/toast'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'

/**
 * Opens what an adviser sold. Bookings name their adviser by identity number: as long as the device does not know it, the
 * list would be empty whatever was sold.
 */
export async function showAdviserBookings(opening: Screens['AdviserBookings']): Promise<void> {
  const { adviser } = opening
  if (!(await isNumberKnown(adviser))) {
    // An adviser may be new: the server knows the number.
    const news = await whileLoading(SyncBloc.syncSA)
    if (!(await isNumberKnown(adviser))) return news.success ? toast('SA not found') : toastRefusal(news)
  }
  QELNavigator.push('AdviserBookings', opening)
}
