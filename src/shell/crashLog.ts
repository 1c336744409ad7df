import { appConfig } from '../qel/core/QELGlobalConfig'
import { QELLog } from '../qel/log/QELLog'
import { developerLog } from '../qel/log/QELLogReporter'
import { getQuickProfile } from '../user/UserBloc'

/** To send crashes to a service, write a reporter for it and name it here. */
export const crashLog = new QELLog({
  reporter: developerLog,
  app: appConfig,
  userId: () => getQuickProfile()?.userId ?? null,
})
