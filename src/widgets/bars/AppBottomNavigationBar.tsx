import type { LucideIcon } from 'lucide-react'
import { QELButton } from '../../qel/ui/QELButton'
import { AppCircleAddButton } from '../buttons/AppCircleAddButton'
import styles from './AppBottomNavigationBar.module.css'

interface AppBottomNavigationBarProps {
  readonly tabs: readonly { readonly label: string; readonly icon: LucideIcon }[]
  readonly selected: number
  readonly onSelect: (index: number) => void
  /** What the round button in the middle does. */
  readonly onAdd: () => unknown
}

/** Leads between the tabs of the home screens. */
export function AppBottomNavigationBar({ tabs, selected, onSelect, onAdd }: AppBottomNavigationBarProps) {
  const buttons = tabs.map(({ label, icon: Icon }, index) => (
    <QELButton
      key={label}
      className={styles.tab}
      aria-current={index === selected ? 'page' : undefined}
      onPress={() => onSelect(index)}
    >
      <Icon size={24} />
      {label}
    </QELButton>
  ))
  const middle = tabs.length / 2
  return (
    <nav className={styles.bar}>
      {buttons.slice(0, middle)}
      <AppCircleAddButton className={styles.add} onPress={onAdd} />
      {buttons.slice(middle)}
    </nav>
  )
}
