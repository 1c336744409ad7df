import { toast } from '../dialogs/toast'
import layout from '../layout.module.css'
import { AppBottomNavigationBarSingleButton } from './AppBottomNavigationBarSingleButton'
import { AppScreen } from './AppScreen'

export const fullWidth = true

/** The page scrolls between the toolbar and the button. */
export function PageWithButton() {
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 320, background: 'var(--card-gray)' }}>
      <AppScreen screenCode="SampleEvent" light title="Event Detail" onMore={() => toast('More')}>
        <main className={layout.page}>
          <p className={`${layout.card} ${layout.fields}`}>Showroom opening in Klang</p>
        </main>
        <AppBottomNavigationBarSingleButton label="Delete" onPress={() => toast('Deleted')} />
      </AppScreen>
    </div>
  )
}
