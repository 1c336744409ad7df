import { readRows } from '../db/readRows'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { getInterestedModels } from '../masterdata/surveyLists'
import { splitByComma } from '../qel/core/QELStringUtil'

/** The names of the models by their ids. */
export type ModelNames = ReadonlyMap<string, string>

let loading: Promise<ModelNames> | null = null

/** Reads the names. Whoever asks meanwhile shares the answer; later ones get what the tables have then. */
export function loadModelNames(): Promise<ModelNames> {
  loading ??= readModelNames().finally(() => {
    loading = null
  })
  return loading
}

async function readModelNames(): Promise<ModelNames> {
  const [listed, sold] = await Promise.all([getInterestedModels(), readRows(SyncServiceDB.getModelGroup())])
  const names = [
    ...listed.map(({ value, title }) => [value, title] as const),
    // The catalogue's name counts where both have one.
    ...sold.map(({ modelGroupId, modelGroupDesc }) => [modelGroupId, modelGroupDesc] as const),
  ]
  return new Map(names.filter((each): each is [string, string] => Boolean(each[0] && each[1])))
}

/**
 * The models that interest a contact, as one text; "-" when there are none. Forms store names, the maker's website
 * ids, and leads that a manager assigns have several in one text.
 */
export function describeModels(models: readonly string[] | null, names: ModelNames): string {
  const each = models?.flatMap((text) => text.split(',')).map((text) => names.get(text.trim()) ?? text.trim())
  return splitByComma(new Set(each)) || '-'
}

/** The same for a single contact. */
export async function getInterestedModelsInString(models: readonly string[] | null): Promise<string> {
  return describeModels(models, await loadModelNames())
}
