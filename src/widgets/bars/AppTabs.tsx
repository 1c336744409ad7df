import { type ReactNode, useState } from 'react'
import layout from '../layout.module.css'
import { AppSwipePages } from './AppSwipePages'
import { AppTabBar } from './AppTabBar'

interface AppTabsProps {
  readonly tabs: readonly { readonly title: string; readonly page: ReactNode }[]
  /** The place of the tab that is open at first. */
  readonly first?: number
  /** Tabs keep to their own width, from the left, in place of sharing the bar's. */
  readonly scrollable?: boolean
}

/** Pages under tabs, between which the user taps or swipes. */
export function AppTabs({ tabs, first = 0, scrollable }: AppTabsProps) {
  const [selected, select] = useState(first)
  const titles = tabs.map(({ title }) => title)
  return (
    <>
      <AppTabBar scrollable={scrollable} titles={titles} selected={selected} onSelect={select} />
      {/* The ground of its pages: one that has not been opened yet may pass by. */}
      <div className={layout.listPage}>
        <AppSwipePages titles={titles} selected={selected} onSelect={select}>
          {tabs.map(({ page }) => page)}
        </AppSwipePages>
      </div>
    </>
  )
}
