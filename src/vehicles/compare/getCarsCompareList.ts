import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { splitByComma } from '../../qel/core/QELStringUtil'
import type { CarCompareSheetModelBean, CarModelCompareBean } from './CarModelCompareBean'

/** All cars that have specifications, whether they are sold here or not. */
export async function getCarsCompareList(): Promise<CarModelCompareBean[]> {
  const seen = new Set<string>()
  const groups = new Map<string, CarCompareSheetModelBean[]>()
  for (const { model, type, variant } of await readRows(SyncServiceDB.getSpecValueList())) {
    const name = splitByComma([model, type, variant], ' ')
    const group = splitByComma([model, type], ' ')
    if (!group || seen.has(name)) continue
    seen.add(name)
    const variants = groups.get(group) ?? []
    groups.set(group, variants)
    variants.push({ name, model, type, variant })
  }
  return [...groups]
    .map(([name, variants]) => ({ kind: 'CarModelCompareBean' as const, name, variants }))
    .sort((one, other) => (one.name < other.name ? -1 : 1))
}
