import { SyncServiceDB } from '../db/SyncServiceDB'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { readList } from './readList'

/** The brands of the cars that people drive. */
export function getBrands(): Promise<AppDropdownSelectionBean[]> {
  return readList(SyncServiceDB.getBrands(), ({ brand }) => entry(brand))
}

function getModels(brand: string | null): Promise<AppDropdownSelectionBean[]> {
  return readList(SyncServiceDB.getModelsByBrand(brand), ({ model }) => entry(model))
}

/** A brand without models has an empty one, or a form that asks for the model could not be completed. */
export async function getModelByBrand(brand: string | null): Promise<AppDropdownSelectionBean[]> {
  const models = await getModels(brand)
  return models.length > 0 ? models : [entry('')]
}

/** What is searched for a brand, or for a model of one. */
export function getBrandsDialogContent(
  type: 'brand' | 'model',
  brand: string | null,
): Promise<AppDropdownSelectionBean[]> {
  return type === 'brand' ? getBrands() : getModels(brand)
}
