import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { showModelSheet } from '../models/showModelSheet'
import type { CarCompareSheetModelBean } from './CarModelCompareBean'
import { getCarsCompareList } from './getCarsCompareList'

/** Lets the user pick one of the cars that have specifications; null when left without one. */
export function showCarsToCompare(): Promise<CarCompareSheetModelBean | null> {
  return showModelSheet({
    title: 'Select Model to Compare',
    bloc: QELListViewBloc.from(getCarsCompareList),
    pick: ({ variants }, name) => variants.find((car) => car.name === name) ?? null,
  })
}
