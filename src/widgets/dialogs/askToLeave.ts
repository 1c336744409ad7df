import { showAppConfirmCancelDialog } from './AppConfirmCancelDialog'

/** Asks before what was entered is lost. The cross and the back key lead back to it. */
export function askToLeave(leave: () => void): void {
  showAppConfirmCancelDialog({
    message: 'Leave without saving what you entered?',
    leftButton: 'Discard',
    rightButton: 'Stay',
    hasCross: true,
    onLeftTap: leave,
  })
}
