import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { SpecFieldDB } from '../../db/vehicles'
import type { CarCompareSheetModelBean } from './CarModelCompareBean'

/** One line of the sheet: a heading, or what each of the two cars has. */
export interface CompareSheetBean {
  readonly isHeader: boolean
  readonly name: string
  readonly valueA: string
  readonly valueB: string
}

type Car = CarCompareSheetModelBean | null

/** The sheet of two cars, of which one may be missing. It leaves out the lines in which neither has anything. */
export async function getCompareBean(carA: Car, carB: Car): Promise<CompareSheetBean[]> {
  const [groups, valuesA, valuesB] = await Promise.all([
    readRows(SyncServiceDB.getSpecGroup()),
    valuesOf(carA),
    valuesOf(carB),
  ])
  const sections = groups.map(async ({ specGroupId, name }) => {
    const fields = await readRows(SyncServiceDB.getSpecField(specGroupId))
    const lines = fields.flatMap((field) => {
      const valueA = valuesA.get(keyOf(field))
      const valueB = valuesB.get(keyOf(field))
      return valueA || valueB ? [line(field.name, valueA ?? '-', valueB ?? '-')] : []
    })
    return lines.length ? [{ ...line(name), isHeader: true }, ...lines] : []
  })
  return (await Promise.all(sections)).flat()
}

function line(name: string | null, valueA = '', valueB = ''): CompareSheetBean {
  return { isHeader: false, name: name ?? '', valueA, valueB }
}

async function valuesOf(car: Car): Promise<Map<string, string | null>> {
  const values = car ? await readRows(SyncServiceDB.getSpecValuesByModel(car)) : []
  return new Map(values.map((row) => [keyOf(row), row.value]))
}

function keyOf({ specFieldId, specGroupId }: Pick<SpecFieldDB, 'specFieldId' | 'specGroupId'>): string {
  return `${specFieldId}_${specGroupId}`
}
