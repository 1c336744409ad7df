import { observer } from 'mobx-react-lite'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { AppTryAgain } from '../notices/AppTryAgain'
import styles from './AppListShownAllIndicator.module.css'

/** The end of a list, which stands after its last row. */
export const AppListShownAllIndicator = observer(function AppListShownAllIndicator({
  bloc,
}: {
  bloc: QELListViewBloc
}) {
  if (!bloc.isIncomplete) return <p className={styles.end}>All items displayed</p>
  return (
    <div className={styles.end}>
      <AppTryAgain text="Not everything could be loaded." onPress={() => bloc.refresh()} />
    </div>
  )
})
