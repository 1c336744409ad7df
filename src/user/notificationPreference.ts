import { UpdateSettingRequestEnt } from '../api/account'
import { UserService } from '../api/UserService'
import type { DataResult } from '../qel/core/DataResult'
import { getQuickProfile } from './UserBloc'

/** Asks the server whether the user gets notifications. What the device remembers of it shows at once. */
export async function loadNotiPref(): Promise<void> {
  const user = getQuickProfile()
  const { success, data } = await UserService.getSetting()
  if (success && user === getQuickProfile()) await UserService.saveNotiPref(data?.settingValue === 'true')
}

/** The device remembers only what the server has accepted. */
export async function updateNotiPref(isOn: boolean): Promise<DataResult<unknown>> {
  const request = UpdateSettingRequestEnt.newInstance({ settingKey: 'enable_notification', settingValue: `${isOn}` })
  const result = await UserService.updateSetting(request)
  if (result.success) await UserService.saveNotiPref(isOn)
  return result
}
