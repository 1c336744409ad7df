import { useState } from 'react'
import { SpecFieldDBEnt, SpecGroupDBEnt, SpecValueDBEnt } from '../../db/vehicles'
import { QELFutureWidget } from '../../qel/ui/QELFutureWidget'
import { useComingBack } from '../../qel/ui/useComingBack'
import { syncModelSpecs } from '../../sync/masterDataSync'
import { useSynced } from '../../sync/useSynced'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppNotice } from '../../widgets/notices/AppNotice'
import type { CarCompareSheetModelBean } from './CarModelCompareBean'
import styles from './CompareSheet.module.css'
import { CompareSheetBody } from './CompareSheetBody'
import { CompareSheetTopHeader } from './CompareSheetTopHeader'
import { CompareSheetZeroState } from './CompareSheetZeroState'
import { getCompareBean } from './getCompareBean'
import { showCarsToCompare } from './showCarsToCompare'

type Cars = readonly [CarCompareSheetModelBean | null, CarCompareSheetModelBean | null]

const SPECIFICATIONS = [SpecGroupDBEnt, SpecFieldDBEnt, SpecValueDBEnt]

/** Two cars side by side. */
export function CompareSheetScreen() {
  const [{ cars, rows }, setSheet] = useState(() => readSheet([null, null]))

  const select = async (isFirst: boolean) => {
    const car = await showCarsToCompare()
    if (car) setSheet(({ cars: [carA, carB] }) => readSheet(isFirst ? [car, carB] : [carA, car]))
  }
  useSynced(SPECIFICATIONS, () => setSheet((sheet) => readSheet(sheet.cars)))
  useComingBack(syncModelSpecs)

  return (
    <AppScreen screenCode="CompareSheet" light title="Compare Sheet">
      <main className={styles.page}>
        <CompareSheetTopHeader cars={cars} onSelect={select} />
        <QELFutureWidget future={rows}>
          {(state, lines, message) => {
            if (state === 'FAILED') return <AppNotice text={message} />
            return cars.some(Boolean) ? <CompareSheetBody rows={lines ?? []} /> : <CompareSheetZeroState />
          }}
        </QELFutureWidget>
      </main>
    </AppScreen>
  )
}

function readSheet(cars: Cars) {
  return { cars, rows: getCompareBean(...cars) }
}
