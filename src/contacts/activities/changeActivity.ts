import type { DataResult } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'

/** Saves or deletes the activity of the screen in front, and leaves the screen when that is done. */
export async function changeActivity(task: () => Promise<DataResult>, done: string): Promise<void> {
  const result = await whileLoading(task)
  if (!result.success) return toastRefusal(result)
  QELBusEvent.get().send({ code: 'REFRESH_EVENTS', source: 'AddActivityScreen', data: null })
  showBlueAlertDialog(done, () => QELNavigator.pop())
}
