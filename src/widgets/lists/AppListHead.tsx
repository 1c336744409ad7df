import { observer } from 'mobx-react-lite'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { AppFilterButton, type AppFilterButtonProps } from '../filters/AppFilterButton'
import styles from './AppListHead.module.css'

interface AppListHeadProps {
  readonly bloc: QELListViewBloc
  /** What is counted, such as "Contacts". */
  readonly title?: string
  /** Stands before the number. */
  readonly label?: string
  /** The button to the filter panel. */
  readonly filters?: AppFilterButtonProps
}

/** Tells how many records a list has, once that is known, and leads to its filters. */
export const AppListHead = observer(function AppListHead(props: AppListHeadProps) {
  const { bloc, title, label = 'Showing', filters } = props
  const count = Number(bloc.configMap.get('size') ?? bloc.items.length)
  return (
    <div className={styles.head}>
      <p role="status">
        {bloc.isKnown && (
          <>
            {label} <strong className={styles.count}>{title ? `${count} ${title}` : count}</strong>
          </>
        )}
      </p>
      {filters && <AppFilterButton {...filters} />}
    </div>
  )
})
