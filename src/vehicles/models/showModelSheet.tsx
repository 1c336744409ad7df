import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import type { SyncedListBloc } from '../../sync/SyncedListBloc'
import { AppCloseButton } from '../../widgets/buttons/AppCloseButton'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { ListSheet, showListSheet } from '../../widgets/pickers/ListSheet'

interface ModelSheet<Bean extends QELListBean, Car> {
  readonly title: string
  readonly bloc: SyncedListBloc<Bean>
  /** The car that a tap on a row means, by the code that the row tells; null for none. */
  readonly pick: (bean: Bean, code: string) => Car | null
}

/** Lets the user pick a car from a list; null when left without one. */
export function showModelSheet<Bean extends QELListBean, Car>(sheet: ModelSheet<Bean, Car>): Promise<Car | null> {
  return showListSheet<Car>(sheet.title, (close) => <ModelSheetDialog {...sheet} close={close} />)
}

interface ModelSheetDialogProps<Bean extends QELListBean, Car> extends ModelSheet<Bean, Car> {
  readonly close: (car: Car | null) => void
}

function ModelSheetDialog<Bean extends QELListBean, Car>(props: ModelSheetDialogProps<Bean, Car>) {
  const { title, bloc, pick, close } = props
  return (
    <ListSheet head={title} action={<AppCloseButton onPress={() => close(null)} />}>
      <QELAnimatedList
        bloc={bloc}
        label="Models"
        fixedLastItem={<AppListShownAllIndicator bloc={bloc} />}
        placeHolder={<ServerListPlaceholder bloc={bloc} text="No models" />}
        onItemClick={(bean, code) => {
          const car = pick(bean, code)
          if (car) close(car)
        }}
      />
    </ListSheet>
  )
}
