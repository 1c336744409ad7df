import { QELNavigator } from '../../qel/ui/QELNavigator'
import { showBlueAlertDialog } from './BlueAlertDialog'

/**
 * Does what the screen in front is there for. Once the task has done it, `done` is told and this very screen closes, whatever
 * is in front by then; until then it stays.
 */
export async function finishScreen(task: () => Promise<boolean | null>, done?: string): Promise<boolean> {
  const screen = QELNavigator.top()
  const isDone = (await task()) === true
  const close = () => QELNavigator.close(screen, true)
  if (isDone && done) showBlueAlertDialog(done, close)
  else if (isDone) close()
  return isDone
}
