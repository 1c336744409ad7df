import { observer } from 'mobx-react-lite'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import { entry } from '../../model/entry'
import { AppEvDropdown } from '../../widgets/filters/AppEvDropdown'
import { AppMonthDropdown } from '../../widgets/filters/AppMonthDropdown'
import layout from '../../widgets/layout.module.css'
import { FiguresNotice } from '../figures/FiguresNotice'
import { RegistrationGauge } from '../figures/RegistrationGauge'
import { EV_LIST } from './DashboardBloc'
import type { HomeBloc } from './HomeBloc'
import { HomeTargetStack } from './HomeTargetStack'
import styles from './MonthFigures.module.css'
import { openRegistrations, TILES } from './tiles'

interface MonthFiguresProps {
  readonly home: HomeBloc
  readonly onTabChange?: (tab: number) => void
}

/** How far a month is, and for which month and cars. */
export const MonthFigures = observer(function MonthFigures({ home, onTabChange }: MonthFiguresProps) {
  const { figures, content, hasFailed } = home
  return (
    <>
      <RegistrationGauge
        figure={figures.figures?.registration ?? null}
        isOutdated={figures.isOutdated}
        onPress={() => openRegistrations(home)}
      />
      {hasFailed && <FiguresNotice onPress={() => home.open()} />}
      <Choice home={home} />
      <div
        className={`${layout.card} ${styles.tiles}`}
        style={{ '--tiles': content.tiles.length } as React.CSSProperties}
      >
        {content.tiles.map((name) => {
          const { label, unit, read, open } = TILES[name]
          return (
            <HomeTargetStack
              key={name}
              label={label}
              unit={unit}
              {...read(home)}
              onPress={() => open(home, onTabChange)}
            />
          )
        })}
      </div>
    </>
  )
})

const Choice = observer(function Choice({ home }: { home: HomeBloc }) {
  const { choice, content, dealers } = home
  const { months, month, evFilter, dealer } = choice
  return (
    <div className={styles.choice}>
      <AppMonthDropdown
        label="Month"
        list={months.map((month) => entry(`${month.month}`, month.label, { payload: month }))}
        value={entry(`${month.month}`, month.label, { payload: month })}
        onChange={({ payload }) => payload && home.chooseMonth(payload)}
      />
      {content.choice === 'CARS' && (
        <AppEvDropdown
          label="Cars"
          list={EV_LIST.map(entryOf)}
          value={entryOf(evFilter)}
          onChange={({ payload }) => payload && home.chooseCars(payload)}
        />
      )}
      {content.choice === 'DEALER' && (
        <AppEvDropdown
          label="Dealer"
          list={dealers.figures?.map(entryOf) ?? []}
          value={entryOf(dealer)}
          onChange={({ payload }) => payload && home.chooseDealer(payload)}
        />
      )}
    </div>
  )
})

const entryOf = (choice: DashboardEvFilterBean) => entry(choice.value, choice.label, { payload: choice })
