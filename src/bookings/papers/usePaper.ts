import { useMemo } from 'react'
import type { AppImageBean } from '../../model/AppImageBean'
import { openPaper, type Paper } from './openPaper'

/** The same paper for as long as it is that picture, so that it is read once for all places that show it. */
export function usePaper(image: AppImageBean | null, address: string | null = null): Paper {
  return useMemo(() => openPaper(image, address), [image, address])
}
