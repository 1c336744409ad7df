import { X } from 'lucide-react'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { AppEmptyPlaceholder } from '../../widgets/lists/AppEmptyPlaceholder'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ListSheet, showListSheet } from '../../widgets/pickers/ListSheet'

interface ModelSheet<Bean extends QELListBean, Car> {
  readonly title: string
  readonly bloc: QELListViewBloc<Bean>
  /** The car that a tap on a row means, by the code that the row tells; null for none. */
  readonly pick: (bean: Bean, code: string) => Car | null
}

/** Lets the user pick a car from a list; null when left without one. */
export function showModelSheet<Bean extends QELListBean, Car>(sheet: ModelSheet<Bean, Car>): Promise<Car | null> {
  const { title, bloc, pick } = sheet
  return showListSheet<Car>(title, (close) => (
    <ListSheet
      head={title}
      action={
        <AppTextButton aria-label="Close" onPress={() => close(null)}>
          <X size={24} />
        </AppTextButton>
      }
    >
      <QELAnimatedList
        bloc={bloc}
        label="Models"
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={<AppEmptyPlaceholder text="No models" />}
        onItemClick={(bean, code) => {
          const car = pick(bean, code)
          if (car) close(car)
        }}
      />
    </ListSheet>
  ))
}
