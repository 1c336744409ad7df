import { test } from '../browser/app'
import { buildAppPage } from '../browser/buildAppPage'
import { ADVISER } from '../users'
import { budget } from './budget'

const RUNS = 9

// An adviser with 10,000 contacts.
test.use({ size: 'large' })

test('the list of contacts', async ({ page }) => {
  await page.goto(await buildAppPage('tests/bench/contactsPage'))
  await page.evaluate(`signIn('${ADVISER}')`)
  await page.evaluate('measure()') // warms up
  const times: Record<'read' | 'open' | 'found', number>[] = []
  for (let run = 0; run < RUNS; run++) times.push(await page.evaluate('measure()'))
  const all = (kind: 'read' | 'open' | 'found') => times.map((time) => time[kind])
  budget('Opening the list of contacts, to reading their table', all('open'), all('read'), 1.5)
  budget('Searching and filtering it, to reading their table', all('found'), all('read'), 0.3)
})

test('a month of reminders, and of new leads', async ({ page }) => {
  await page.goto(await buildAppPage('tests/bench/contactsPage'))
  await page.evaluate(`signIn('${ADVISER}')`)
  // One after the other: what the one leaves to be cleared away must not slow the other.
  const times = async (step: string) => {
    await page.evaluate(step) // warms up
    const all: number[] = []
    for (let run = 0; run < RUNS; run++) all.push(await page.evaluate(step))
    return all
  }
  const [open, count, read] = [
    await times('openReminders()'),
    await times('countLeads()'),
    await times('readContacts()'),
  ]
  budget('Opening a month of reminders, to reading the table of contacts', open, read, 0.3)
  budget("Counting a month's new leads, to reading the table of contacts", count, read, 0.3)
})
