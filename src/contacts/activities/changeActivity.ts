import type { DataResult } from '../../qel/core/DataResult'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { changeOnServer } from '../../sync/changeOnServer'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'

/** Saves or deletes the activity of the screen in front, and leaves the screen when that is done. */
export async function changeActivity(task: () => Promise<DataResult>, done: string): Promise<void> {
  const form = QELNavigator.top()
  const result = await whileLoading(() => changeOnServer('ACTIVITIES', task()))
  if (!result.success) return toastRefusal(result)
  showBlueAlertDialog(done, () => QELNavigator.close(form))
}
