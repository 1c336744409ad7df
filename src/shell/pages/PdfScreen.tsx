import { useEffect, useState } from 'react'
import type { DataResult } from '../../qel/core/DataResult'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppNotice } from '../../widgets/notices/AppNotice'
import { type OpenPdf, openPdf } from './openPdf'
import { PdfPages } from './PdfPages'
import styles from './PdfScreen.module.css'

export function PdfScreen({ title, address }: Screens['AppPdf']) {
  const [result, setResult] = useState<DataResult<OpenPdf> | null>(null)
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    let shown = true
    const opening = openPdf(address)
    opening.then((opened) => shown && setResult(opened))
    return () => {
      shown = false
      setResult(null)
      opening.then(({ data }) => data?.close())
    }
  }, [address, attempt])

  return (
    <AppScreen screenCode="AppPdfScreen" light title={title}>
      {result?.data && <PdfPages document={result.data.document} />}
      {result && !result.success && (
        <AppNotice text={result.message ?? ''}>
          <AppRedButton onPress={() => setAttempt(attempt + 1)}>Try Again</AppRedButton>
        </AppNotice>
      )}
      {!result && (
        <div className={styles.loading}>
          <QELProgressRing />
        </div>
      )}
    </AppScreen>
  )
}
