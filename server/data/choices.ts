import { sampleConfigs } from './configs'

const lists = new Map<string | null, string[]>()
for (const { type, value } of sampleConfigs()) lists.set(type, [...(lists.get(type) ?? []), value ?? ''])

/** The texts of a pick-list, as the forms store them. */
export function choices(type: string): string[] {
  const texts = lists.get(type)
  if (!texts) throw new Error(`There is no pick-list "${type}"`)
  return texts
}
