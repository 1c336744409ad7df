import { toast } from '../dialogs/ViewBloc'
import { AppBottomNavigationBarSingleButton } from './AppBottomNavigationBarSingleButton'

export const fullWidth = true

export function UnderAList() {
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 240 }}>
      <main style={{ flex: 1, overflowY: 'auto', padding: 16 }}>The rest of the screen scrolls above it.</main>
      <AppBottomNavigationBarSingleButton label="+ Add Booking" onPress={() => toast('Add a booking')} />
    </div>
  )
}
