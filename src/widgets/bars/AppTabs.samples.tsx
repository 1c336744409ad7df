import layout from '../layout.module.css'
import { AppTabs } from './AppTabs'

export const fullWidth = true

export function SecondTabFirst() {
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 160 }}>
      <AppTabs
        first={1}
        tabs={[
          { title: 'Loan', page: <main className={layout.page}>What a car costs by the month</main> },
          { title: 'Reverse Loan', page: <main className={layout.page}>Which car a customer can afford</main> },
        ]}
      />
    </div>
  )
}
