import type { DataResult } from '../../qel/core/DataResult'
import { showRefusal, showRefusalOfNew } from '../../widgets/dialogs/ViewBloc'

/** Without an answer nobody knows with which password to sign in, nor which one is the current. */
export function showRefusalOfPassword(result: DataResult<unknown>): void {
  showRefusalOfNew('new password', result, showRefusal, 'hold already')
}
