import { UpdateSettingRequestEnt } from '../api/account'
import { UserService } from '../api/UserService'
import type { DataResult } from '../qel/core/DataResult'
import { askAnew } from './askAnew'
import { getQuickProfile } from './UserBloc'

/** How often the user has changed the setting: what the server answers to an earlier question is out of date. */
let changes = 0

/** Asks the server whether the user gets notifications. What the device remembers of it shows at once. */
export async function loadNotiPref(): Promise<void> {
  const [user, changesBefore] = [getQuickProfile(), changes]
  const { success, data } = await UserService.getSetting()
  const isNews = user === getQuickProfile() && changesBefore === changes
  if (success && isNews) await UserService.saveNotiPref(data?.settingValue === 'true')
}

/** The device remembers only what the server has accepted, and then what the server says that it has. */
export async function updateNotiPref(isOn: boolean): Promise<DataResult<unknown>> {
  const request = UpdateSettingRequestEnt.newInstance({ settingKey: 'enable_notification', settingValue: `${isOn}` })
  const user = getQuickProfile()
  const result = await UserService.updateSetting(request)
  if (result.success) {
    changes++
    if (user === getQuickProfile()) await UserService.saveNotiPref(isOn)
  }
  askAnew(loadNotiPref)
  return result
}
