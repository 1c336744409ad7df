import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import { wasFilled } from './wasFilled'

interface Source<Found> {
  /** What it is read from. */
  readonly tables: readonly AnyTable[]
  /** Reads it from the device, and asks no server. */
  readonly read: () => Promise<Found>
  /** Brings the tables up to date. */
  readonly synchronise: () => Promise<DataResult>
}

/**
 * What the device has, or how many. Where it has none in tables that were never filled, only the server knows whether
 * there are any: then the answer comes with the server's, and fails with it.
 */
export async function readOrAsk<Found extends number | readonly unknown[]>(
  source: Source<Found>,
): Promise<DataResult<Found>> {
  const found = await source.read()
  if (!isNone(found) || wasFilled(...source.tables)) return succeeded(found)
  const { success, message } = await source.synchronise()
  const news = await source.read()
  return success || !isNone(news) ? succeeded(news) : failed(message)
}

const isNone = (found: number | readonly unknown[]) => found === 0 || (typeof found === 'object' && found.length === 0)
