import { compareShallow, reaction } from 'mobx'
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'
import { AccessoryDBEnt, ColorDBEnt } from '../../db/vehicles'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { useSynced } from '../../sync/useSynced'
import { toast } from '../../widgets/dialogs/toast'
import { CAR_TABLES } from '../models/carTables'
import { choicesOf, takeTodaysPrices } from './takeTodaysPrices'
import type { VehicleBean } from './VehicleBean'

/** Keeps the quoted cars of an open form true to the price list. Answers with what the user was told last of its changes. */
export function useTodaysPrices(cars: () => readonly VehicleBean[]): RefObject<string | null> {
  const told = useRef<string | null>(null)
  const update = async () => {
    try {
      const news = await takeTodaysPrices(cars(), null)
      if (!news) return
      told.current = news
      toast(news)
    } catch (error) {
      logQEL('useTodaysPrices', `The prices could not be read : ${errorText(error)}`)
    }
  }
  useSynced([...CAR_TABLES, AccessoryDBEnt, ColorDBEnt], update)
  const choices = useEffectEvent(() => choicesOf(cars()))
  const updateAnew = useEffectEvent(update)
  useEffect(
    () =>
      reaction(
        () => choices(),
        () => updateAnew(),
        { equals: compareShallow, fireImmediately: true },
      ),
    [],
  )
  return told
}
