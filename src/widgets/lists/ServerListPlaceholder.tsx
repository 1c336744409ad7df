import { observer } from 'mobx-react-lite'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppNotice } from '../notices/AppNotice'
import { AppEmptyPlaceholder } from './AppEmptyPlaceholder'

interface ServerListPlaceholderProps {
  readonly bloc: Pick<QELListViewBloc, 'failure' | 'reload'> & {
    /** What the device has of the server's, also what a search hides. */
    readonly rows: readonly unknown[]
  }
  /** What a list without rows says. */
  readonly text: string
}

/** Stands in the place of the rows: there are none, or the server did not give them. */
export const ServerListPlaceholder = observer(function ServerListPlaceholder(props: ServerListPlaceholderProps) {
  const { bloc, text } = props
  if (bloc.failure === null || bloc.rows.length > 0) return <AppEmptyPlaceholder text={text} />
  return (
    <AppNotice text={bloc.failure}>
      <AppRedButton onPress={() => bloc.reload()}>Try Again</AppRedButton>
    </AppNotice>
  )
})
