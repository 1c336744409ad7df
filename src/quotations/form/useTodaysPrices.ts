import { compareShallow, reaction } from 'mobx'
import { useEffect } from 'react'
import { AccessoryDBEnt, ColorDBEnt } from '../../db/vehicles'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { useSynced } from '../../sync/useSynced'
import { CAR_TABLES } from '../../vehicles/models/carTables'
import { choicesOf, takeTodaysPrices } from '../../vehicles/price/takeTodaysPrices'
import { toast } from '../../widgets/dialogs/ViewBloc'
import type { QuotationBean } from '../QuotationBean'

/** Keeps the cars of an open form true to the price list, and tells the user what that has changed. */
export function useTodaysPrices(quotation: QuotationBean): void {
  const update = async () => {
    try {
      const news = await takeTodaysPrices(quotation.cars, null)
      if (news) toast(news)
    } catch (error) {
      logQEL('useTodaysPrices', `The prices could not be read : ${errorText(error)}`)
    }
  }
  useSynced([...CAR_TABLES, AccessoryDBEnt, ColorDBEnt], update)
  useEffect(() => {
    return reaction(() => choicesOf(quotation.cars), update, { equals: compareShallow, fireImmediately: true })
  }, [quotation])
}
