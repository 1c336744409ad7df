import { ArrowRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { NotKnownYet } from '../../widgets/notices/NotKnownYet'
import { getAwaitedQuotations } from './DashboardBloc'
import type { HomeBloc } from './HomeBloc'
import styles from './QuotationBar.module.css'

/** How many quotations for companies wait for the user, whom it leads to them. */
export const QuotationBar = observer(function QuotationBar({ home }: { home: HomeBloc }) {
  const count = home.quotations.figures
  return (
    <QELButton
      className={styles.bar}
      data-unknown={count === null}
      scaleFactor={0.2}
      onPress={() => QELNavigator.push('Quotation', { status: getAwaitedQuotations() })}
    >
      <strong>{count ?? 0} Quotation</strong>
      {count === null && <NotKnownYet />}
      <ArrowRight size={18} />
    </QELButton>
  )
})
