import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { QELSearchText } from '../../qel/ui/QELSearchText'
import layout from '../layout.module.css'
import styles from './SearchToolbar.module.css'

interface SearchToolbarProps extends ComponentProps<typeof QELSearchText> {
  /** What is searched, where nothing on the screen tells how many there are: a screen reader then does. */
  readonly list?: QELListViewBloc | undefined
}

/** The search box at the top of a list. */
export const SearchToolbar = observer(function SearchToolbar({ list, ...search }: SearchToolbarProps) {
  return (
    <search className={styles.box}>
      <Search size={20} />
      <QELSearchText {...search} />
      {list && (
        <p role="status" className={layout.unseen}>
          {search.controller.text && list.isKnown && !list.running && `${list.items.length} found`}
        </p>
      )}
    </search>
  )
})
