// @vitest-environment jsdom
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { SYNCED } from './announceRows'
import { useSyncedRecord } from './useSyncedRecord'

test('a page shows what the table holds, asks the server once, and reads again what has changed', async () => {
  QELBusEvent.build()
  const reads: ((record: string | null) => void)[] = []
  const synchronise = vi.fn()
  const source = {
    read: () => new Promise<string | null>((resolve) => reads.push(resolve)),
    synchronise,
  }
  const { result } = renderHook(() => useSyncedRecord(source))
  const answer = (read: number, record: string | null) => act(async () => reads[read]?.(record))
  const announce = (...tables: string[]) =>
    act(() => QELBusEvent.get().send({ code: SYNCED, data: tables, source: '' }))

  await answer(0, 'stored')
  expect(result.current).toBe('stored')
  await waitFor(() => expect(synchronise).toHaveBeenCalledOnce())

  announce()
  announce('SalesAdvisor')
  announce('LeadCustomer')
  expect(reads).toHaveLength(3)
  await answer(2, 'newest')
  await answer(1, 'older')
  expect(result.current).toBe('newest')

  announce('LeadCustomer')
  await answer(3, null)
  expect(result.current).toBe('newest')
  expect(synchronise).toHaveBeenCalledOnce()
})
