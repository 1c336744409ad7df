import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { toast } from '../../widgets/dialogs/toast'
import { followPriceList } from './followPriceList'
import { takeTodaysPrices } from './takeTodaysPrices'
import type { VehicleBean } from './VehicleBean'

/** Keeps the quoted cars of an open form true to the price list. Answers with what the user was told last of its changes. */
export function useTodaysPrices(cars: () => readonly VehicleBean[]): RefObject<string | null> {
  const told = useRef<string | null>(null)
  const update = useEffectEvent(async () => {
    try {
      const news = await takeTodaysPrices(cars(), null)
      if (!news) return
      told.current = news
      toast(news)
    } catch (error) {
      logQEL('useTodaysPrices', `The prices could not be read : ${errorText(error)}`)
    }
  })
  const carsNow = useEffectEvent(cars)
  useEffect(
    () =>
      followPriceList(
        () => carsNow(),
        () => update(),
      ),
    [],
  )
  return told
}
