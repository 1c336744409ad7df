import { test } from '../browser/app'
import { buildAppPage } from '../browser/buildAppPage'
import { MANAGER } from '../users'
import { budget } from './budget'

const RUNS = 9

// A manager whose advisers have sent 5,000 bookings.
test.use({ size: 'large' })

test('the lists of bookings', async ({ page }) => {
  await page.goto(await buildAppPage('tests/bench/bookingsPage'))
  await page.evaluate(`signIn('${MANAGER}')`)
  await page.evaluate('measureBookings()') // warms up
  const times: Record<'read' | 'open', number>[] = []
  const drafts: number[] = []
  const draftsWithPhotos: number[] = []
  for (let run = 0; run < RUNS; run++) {
    times.push(await page.evaluate('measureBookings()'))
    drafts.push(await page.evaluate('measureDrafts(false)'))
    draftsWithPhotos.push(await page.evaluate('measureDrafts(true)'))
  }
  const all = (kind: 'read' | 'open') => times.map((time) => time[kind])
  budget('Opening the list of bookings, to reading their rows', all('open'), all('read'), 2)
  budget('Listing drafts with photos, to drafts without', draftsWithPhotos, drafts, 1.2)
})
