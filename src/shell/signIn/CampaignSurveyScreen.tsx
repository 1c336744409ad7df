import { useCallback } from 'react'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { Toolbar } from '../../widgets/bars/Toolbar'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { overlay, whileLoading } from '../../widgets/dialogs/ViewBloc'
import { WebFrame } from '../pages/WebFrame'
import { askToSignOut } from '../signOut'
import { submitSurvey } from './submitSurvey'

export function CampaignSurveyScreen({ address }: Screens['CampaignSurvey']) {
  const submit = useCallback(async (message: unknown) => {
    while (!(await whileLoading(() => submitSurvey(message)))) {
      const isWanted = await askAppConfirmCancelDialog({
        title: 'Campaign',
        message: 'Something went wrong, would you like to resubmit?',
        leftButton: 'Cancel',
        rightButton: 'Resubmit',
      })
      if (!isWanted) return
    }
  }, [])

  return (
    <QELScreen screenCode="AgencyLogin" overlayStyle={overlay}>
      <Toolbar onLogOut={askToSignOut} />
      <WebFrame address={address} title="Campaign survey" onMessage={submit} />
    </QELScreen>
  )
}
