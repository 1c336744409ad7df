import { Search } from 'lucide-react'
import type { ComponentProps } from 'react'
import { QELSearchText } from '../../qel/ui/QELSearchText'
import styles from './SearchToolbar.module.css'

/** The search box at the top of a list. */
export function SearchToolbar(props: ComponentProps<typeof QELSearchText>) {
  return (
    <search className={styles.box}>
      <Search size={20} />
      <QELSearchText {...props} />
    </search>
  )
}
