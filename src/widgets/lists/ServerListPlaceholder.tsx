import { observer } from 'mobx-react-lite'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppNotice } from '../notices/AppNotice'
import { AppEmptyPlaceholder } from './AppEmptyPlaceholder'
import type { ServerListBloc } from './ServerListBloc'

interface ServerListPlaceholderProps {
  // biome-ignore lint/suspicious/noExplicitAny: a list of any rows
  readonly bloc: ServerListBloc<any>
  /** What a list without rows says. */
  readonly text: string
}

/** Stands in the place of the rows: there are none, or the server did not give them. */
export const ServerListPlaceholder = observer(function ServerListPlaceholder(props: ServerListPlaceholderProps) {
  const { bloc, text } = props
  if (bloc.failure === null) return <AppEmptyPlaceholder text={text} />
  return (
    <AppNotice text={bloc.failure}>
      <AppRedButton onPress={() => bloc.reload()}>Try Again</AppRedButton>
    </AppNotice>
  )
})
