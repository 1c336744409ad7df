import { useState } from 'react'
import { wait } from '../core/QELCodeUtil'
import { QELSearchText } from './QELSearchText'
import { QELSearchTextController } from './QELSearchTextController'

export function Empty() {
  const [controller] = useState(() => new QELSearchTextController((keyword) => console.info(`Searching ${keyword}`)))
  return <QELSearchText controller={controller} placeholder="Search for Contact Name" />
}

export function SlowSearch() {
  const [searches, setSearches] = useState<string[]>([])
  const [controller] = useState(
    () =>
      new QELSearchTextController(async (keyword) => {
        await wait(1500)
        setSearches((before) => [...before, keyword])
      }, 200),
  )
  return (
    <>
      <QELSearchText controller={controller} placeholder="Search" />
      <output>{searches.map((keyword) => `Searched “${keyword}”. `)}</output>
    </>
  )
}
