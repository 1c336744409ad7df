import { SpecValueDBEnt } from '../../db/vehicles'
import { syncModelSpecs } from '../../sync/masterDataSync'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { showModelSheet } from '../models/showModelSheet'
import type { CarCompareSheetModelBean } from './CarModelCompareBean'
import { getCarsCompareList } from './getCarsCompareList'

/** Lets the user pick one of the cars that have specifications; null when left without one. */
export function showCarsToCompare(): Promise<CarCompareSheetModelBean | null> {
  return showModelSheet({
    title: 'Select Model to Compare',
    bloc: new SyncedListBloc({
      tables: [SpecValueDBEnt],
      read: getCarsCompareList,
      choose: (cars) => cars,
      synchronise: syncModelSpecs,
      comesBackWithPage: true,
    }),
    pick: ({ variants }, name) => variants.find((car) => car.name === name) ?? null,
  })
}
