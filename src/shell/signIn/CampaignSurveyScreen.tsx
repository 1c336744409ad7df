import { useEffect } from 'react'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { hasSession } from '../../session/AuthenticationBloc'
import { Toolbar } from '../../widgets/bars/Toolbar'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { overlay, whileLoading } from '../../widgets/dialogs/ViewBloc'
import { WebFrame } from '../pages/WebFrame'
import { askToSignOut } from '../signOut'
import { submitSurvey, unsentAnswers } from './submitSurvey'

export function CampaignSurveyScreen({ address }: Screens['CampaignSurvey']) {
  useEffect(() => {
    submitUnsent()
  }, [])

  return (
    <QELScreen screenCode="AgencyLogin" overlayStyle={overlay}>
      <Toolbar onLogOut={askToSignOut} />
      <WebFrame address={address} title="Campaign survey" onMessage={submit} />
    </QELScreen>
  )
}

/** What was still to be sent when the last session ended. */
async function submitUnsent() {
  for (const message of [...unsentAnswers]) await submit(message)
}

async function submit(message: unknown) {
  while (!(await whileLoading(() => submitSurvey(message)))) {
    const isWanted = await askAppConfirmCancelDialog({
      title: 'Campaign',
      message: 'Something went wrong, would you like to resubmit?',
      leftButton: 'Cancel',
      rightButton: 'Resubmit',
    })
    if (isWanted) continue
    // The end of the session closes the question, too, but answers nothing.
    if (hasSession()) unsentAnswers.delete(message)
    return
  }
}
