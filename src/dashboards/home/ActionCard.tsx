import { ArrowRight, BookOpen, Calculator, Columns2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import layout from '../../widgets/layout.module.css'
import { NotKnownYet } from '../../widgets/notices/NotKnownYet'
import type { FiguresBloc } from '../figures/FiguresBloc'
import styles from './ActionCard.module.css'
import type { HomeBloc } from './HomeBloc'
import { HomeVerticalIconLabel } from './HomeVerticalIconLabel'

const FROM_BELOW = { transition: 'BOTTOM_TOP' } as const

/** Who waits for the user, and the tools for a customer who is there. */
export const ActionCard = observer(function ActionCard({ home }: { home: HomeBloc }) {
  const { preBookings, newLeads, choice, scope, content } = home
  const { month, evFilter } = choice
  const isManager = scope === 'TEAM'
  const openPreBookings = () => {
    if (isManager) QELNavigator.push('PreBooking', { evFilter }, FROM_BELOW)
    else QELNavigator.push('Booking', { initialTab: 0, month, evFilter }, FROM_BELOW)
  }
  return (
    <section className={`${layout.card} ${styles.card}`}>
      <Waiting
        label={isManager ? 'Pre-Booking (Not Assigned):' : 'Pre-Booking:'}
        counted={preBookings}
        onPress={openPreBookings}
      />
      {content.parts.includes('NEW_LEADS') && (
        <Waiting
          label="New-Leads (Not Assigned):"
          counted={newLeads}
          onPress={() => QELNavigator.push('Lead', { evFilter }, FROM_BELOW)}
        />
      )}
      <div className={styles.tools}>
        <HomeVerticalIconLabel
          icon={Calculator}
          label={'Loan\nCalculator'}
          onPress={() => QELNavigator.push('LoanCalculator')}
        />
        <HomeVerticalIconLabel
          icon={BookOpen}
          label="Catalogue"
          onPress={() => QELNavigator.push('VehicleCatalogue')}
        />
        <HomeVerticalIconLabel
          icon={Columns2}
          label={'Compare\nSheets'}
          onPress={() => QELNavigator.push('CompareSheet')}
        />
      </div>
    </section>
  )
})

interface WaitingProps {
  readonly label: string
  readonly counted: FiguresBloc<number>
  readonly onPress: () => unknown
}

const Waiting = observer(function Waiting({ label, counted: { figures, isOutdated }, onPress }: WaitingProps) {
  const isUnknown = figures === null || isOutdated
  return (
    <QELButton className={styles.waiting} scaleFactor={0.2} onPress={onPress}>
      <strong className={styles.label}>{label} </strong>
      <strong className={styles.count} data-unknown={isUnknown}>
        {figures ?? 0}
      </strong>
      {isUnknown && <NotKnownYet />}
      <ArrowRight className={styles.arrow} size={18} />
    </QELButton>
  )
})
