import { useState } from 'react'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import { toast } from '../dialogs/toast'
import { SearchToolbar } from './SearchToolbar'

export function Empty() {
  const [controller] = useState(() => new QELSearchTextController((keyword) => toast(`Searching for “${keyword}”`)))
  return <SearchToolbar controller={controller} placeholder="Search for Contact Name" />
}

export function Filled() {
  const [controller] = useState(() => {
    const search = new QELSearchTextController(() => {})
    search.setKeyword('Muhammad Danish bin Roslan')
    return search
  })
  return <SearchToolbar controller={controller} placeholder="Search for Sales Advisor Name" />
}
