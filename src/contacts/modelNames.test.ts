import { expect, test, vi } from 'vitest'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { ModelGroupDBEnt } from '../db/vehicles'
import * as surveyLists from '../masterdata/surveyLists'
import { entry } from '../model/entry'
import { getInterestedModelsInString, loadModelNames } from './modelNames'

test('the names of models are loaded once for all who wait, and again after a failure', async () => {
  vi.spyOn(surveyLists, 'getInterestedModels').mockResolvedValue([entry('7', 'KILAT EV'), entry('8', 'Helang')])
  const sold = [ModelGroupDBEnt.newInstance({ modelGroupId: '7', modelGroupDesc: 'Kilat' })]
  const read = vi.spyOn(SyncServiceDB, 'getModelGroup').mockResolvedValueOnce(null).mockResolvedValue(sold)
  await expect(loadModelNames()).rejects.toThrow()
  const texts = [['7', 'Merak', '9'], ['8, Kilat,7'], [], null].map(getInterestedModelsInString)
  expect(await Promise.all(texts)).toEqual(['Kilat, Merak, 9', 'Helang, Kilat', '-', '-'])
  expect(read).toHaveBeenCalledTimes(2)
})
