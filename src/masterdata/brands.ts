import { SyncServiceDB } from '../db/SyncServiceDB'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { readList } from './readList'

/** The brands of the cars that people drive. */
export function getBrands(): Promise<AppDropdownSelectionBean[]> {
  return readList(SyncServiceDB.getBrands(), ({ brand }) => entry(brand))
}

/** A brand without models has an empty one, or a form that asks for the model could not be completed. */
export async function getModelByBrand(brand: string | null): Promise<AppDropdownSelectionBean[]> {
  const models = await readList(SyncServiceDB.getModelsByBrand(brand), ({ model }) => entry(model))
  return models.length > 0 ? models : [entry('')]
}
