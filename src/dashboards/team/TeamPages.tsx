import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { color } from '../../model/color'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { AppTabs } from '../../widgets/bars/AppTabs'
import { showAdviserBookings } from '../adviser/showAdviserBookings'
import { EngagementRate } from './EngagementRate'
import { LabelledBar } from './LabelledBar'
import { PerformanceList } from './PerformanceList'
import { type FiguresChoice, getTeamPerfBookings, getTeamPerfLeads, getTeamPerfProspects } from './performanceLists'
import { TeamCard, TeamTarget } from './TeamCard'
import { getBookingStatistic, getLeadStatistic, getProspectStatistic } from './TeamPerfBeans'

interface TeamPagesProps extends FiguresChoice {
  readonly isTestDrive?: boolean
  readonly initialTab?: number
}

/** How a manager's team does, in tabs. */
export function TeamPages({ isTestDrive = false, initialTab, ...choice }: TeamPagesProps) {
  // Lists of another month are other lists.
  const key = `${choice.month?.year}-${choice.month?.month}`
  const prospects = { title: 'Prospects', page: <TeamProspects key={key} {...choice} isTestDrive={isTestDrive} /> }
  const tabs = isTestDrive
    ? [prospects]
    : [
        { title: 'Leads', page: <TeamLeads key={key} {...choice} /> },
        prospects,
        { title: 'Bookings', page: <TeamBookings key={key} {...choice} /> },
      ]
  return <AppTabs scrollable tabs={tabs} first={initialTab} />
}

const TeamLeads = observer(function TeamLeads(choice: FiguresChoice) {
  const [bloc] = useState(() => getTeamPerfLeads(choice))
  const { totalContacted, totalAssigned, percentage } = getLeadStatistic(bloc.items)
  return (
    <PerformanceList
      bloc={bloc}
      label="Leads"
      countLabel="No. of people:"
      onOpen={(adviser) => QELNavigator.push('AdviserLeads', { adviser, ...choice })}
    >
      <TeamCard>
        <LabelledBar label="Lead Engagement Rate" color={color('textBrown')} percentage={percentage} barLabel="" />
        <EngagementRate
          large
          percentage={percentage}
          counts={{ Contacted: totalContacted, Total: totalAssigned }}
          unknown={!bloc.isKnown}
        />
      </TeamCard>
    </PerformanceList>
  )
})

const TeamProspects = observer(function TeamProspects(props: FiguresChoice & { isTestDrive: boolean }) {
  const { isTestDrive, ...choice } = props
  const [bloc] = useState(() => getTeamPerfProspects(isTestDrive, choice))
  return (
    <PerformanceList
      bloc={bloc}
      label="Prospects"
      countLabel="No. of people:"
      // An adviser's prospects come with all cars.
      onOpen={(adviser) => QELNavigator.push('AdviserProspects', { adviser, month: choice.month, isTestDrive })}
    >
      <TeamTarget
        label={isTestDrive ? 'Test Drive Target' : 'Prospect Target'}
        color={color('textBrown')}
        statistic={getProspectStatistic(bloc.items)}
        unknown={!bloc.isKnown}
      />
    </PerformanceList>
  )
})

const TeamBookings = observer(function TeamBookings(choice: FiguresChoice) {
  const [bloc] = useState(() => getTeamPerfBookings(choice))
  return (
    <PerformanceList
      bloc={bloc}
      label="Bookings"
      countLabel="No. of people:"
      onOpen={(adviser) => showAdviserBookings({ adviser, ...choice })}
    >
      <TeamTarget
        label="Booking Target"
        color={color('leadWon')}
        statistic={getBookingStatistic(bloc.items)}
        unknown={!bloc.isKnown}
      />
    </PerformanceList>
  )
})
