import { ArrowRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { HomeBloc } from './HomeBloc'
import styles from './QuotationBar.module.css'

/** How many quotations for companies wait for the user. */
export const QuotationBar = observer(function QuotationBar({ home }: { home: HomeBloc }) {
  return (
    <QELButton className={styles.bar} scaleFactor={0.2} onPress={() => QELNavigator.push('Quotation')}>
      <strong>{home.quotations.figures ?? 0} Quotation</strong>
      <ArrowRight size={18} />
    </QELButton>
  )
})
