import type { ReactNode } from 'react'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../buttons/AppWhiteBackgroundRedTextButton'
import { toast } from '../dialogs/toast'
import { AppBottomBar } from './AppBottomBar'
import { AppBottomNavigationBarSingleButton } from './AppBottomNavigationBarSingleButton'

export const fullWidth = true

export function UnderAList() {
  return (
    <Screen>
      <AppBottomNavigationBarSingleButton label="+ Add Booking" onPress={() => toast('Add a booking')} />
    </Screen>
  )
}

export function UnderARecord() {
  return (
    <Screen>
      <AppBottomBar>
        <AppWhiteBackgroundRedTextButton onPress={() => toast('Rejected')}>Reject</AppWhiteBackgroundRedTextButton>
        <AppRedButton onPress={() => toast('Approved')}>Approve</AppRedButton>
      </AppBottomBar>
    </Screen>
  )
}

function Screen({ children }: { children: ReactNode }) {
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 240 }}>
      <main style={{ flex: 1, overflowY: 'auto', padding: 16 }}>The rest of the screen scrolls above it.</main>
      {children}
    </div>
  )
}
