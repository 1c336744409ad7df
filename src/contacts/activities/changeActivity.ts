import type { DataResult } from '../../qel/core/DataResult'
import { changeOnServer } from '../../sync/changeOnServer'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { carryOut, toastRefusal } from '../../widgets/dialogs/ViewBloc'

/** Saves or deletes the activity of the screen in front, and leaves the screen when that is done. */
export function changeActivity(task: () => Promise<DataResult>, done: string): Promise<boolean> {
  return finishScreen(() => carryOut(() => changeOnServer('ACTIVITIES', task()), toastRefusal), done)
}
