import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react'
import { useInFront } from '../../qel/ui/InFront'
import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { QELSearchText } from '../../qel/ui/QELSearchText'
import { tell } from '../../qel/ui/SpokenText'
import styles from './SearchToolbar.module.css'

interface SearchToolbarProps extends ComponentProps<typeof QELSearchText> {
  /** What is searched, where nothing on the screen tells how many there are: a screen reader then does. */
  readonly list?: QELListViewBloc | undefined
}

/** The search box at the top of a list. */
export const SearchToolbar = observer(function SearchToolbar({ list, ...search }: SearchToolbarProps) {
  const { text } = search.controller
  const count = list?.isKnown && !list.running ? list.items.length : null
  const isOpen = useRef(false)
  const isInFront = useInFront()
  const tellCount = useEffectEvent(() => {
    if (isOpen.current && isInFront) return tell(`${count} found`)
    isOpen.current = true
  })
  // Also a filter changes the number. Who typed waits for it, though it may stay the same.
  useEffect(() => {
    if (count !== null) return tellCount()
  }, [count, text])
  return (
    <search className={styles.box}>
      <Search size={20} />
      <QELSearchText {...search} />
    </search>
  )
})
