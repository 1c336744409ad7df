import { when } from 'mobx'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { tell } from '../../qel/ui/SpokenText'
import { comeBack } from '../../qel/ui/useComingBack'
import { getSurveyAddress, hasSession, isHomeOutdated, openHome } from '../../session/AuthenticationBloc'
import { getQuickProfile } from '../../user/UserBloc'
import { SyncingBean } from '../sync/SyncingBean'

/** Opens what the user has signed in for: the survey, the form that they had open, or the app by way of its synchronisation. */
export function openAfterLogin(): void {
  if (!hasSession()) return // it ended meanwhile, of which a notice tells
  const address = getSurveyAddress()
  if (address) QELNavigator.popAllAndPush('CampaignSurvey', { address })
  else if (QELNavigator.unlock()) goOnBehind()
  else QELNavigator.popAllAndPush('Syncing', {}, { transition: 'FADE' })
}

/** The user is back in their form. All else comes up to date meanwhile. */
async function goOnBehind(): Promise<void> {
  tell('You are back where you were') // where home is expected, the focus names one button alone
  new SyncingBean().run()
  comeBack()
  if (!isHomeOutdated()) return
  const user = getQuickProfile()
  await when(() => !QELNavigator.hasForm())
  if (user === getQuickProfile()) openHome()
}
