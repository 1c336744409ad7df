import type { DataResult } from '../qel/core/DataResult'

/** Waits for what synchronises at the same time. One failure is the failure of all. */
export async function inStep(
  first: Promise<DataResult>,
  ...others: (Promise<DataResult> | false | undefined)[]
): Promise<DataResult> {
  const [result, ...further] = await Promise.all([first, ...others])
  return [result, ...further].find((each) => each && !each.success) || result
}
