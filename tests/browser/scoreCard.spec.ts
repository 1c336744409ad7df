import { TOP_MANAGEMENT } from '../users'
import { expect, test } from './app'
import { drag } from './drag'
import { holdAnswer } from './holdAnswer'
import { openHome } from './openHome'

const NAMES = ['<b>Kilat</b>', 'Merak 5%22 off']

test('each page of the score card asks once, and shows its figures whichever comes last', async ({ page, server }) => {
  await openHome(page, TOP_MANAGEMENT)
  const booking = NAMES.map((modelGroupDesc) => ({ modelGroupDesc, targetMtd: 12, mtd: 6, today: 2 }))
  await server.answers({ path: 'scorecard/models', body: { success: true, data: { booking } } })
  await server.clearRequests()
  let showModels = () => {}
  const isHeld = new Promise<void>((resolve) => {
    showModels = resolve
  })
  await page.route('**/index_models.html', async (route) => {
    await isHeld
    await route.continue()
  })
  const answerOverall = await holdAnswer(page, 'scorecard/overall?*')

  await page.getByRole('button', { name: 'Score Card' }).click()
  const bookings = page.getByRole('tabpanel', { name: 'Bookings' })
  const days = bookings.frameLocator('[title=Overall]').getByRole('list', { name: 'Day by day' }).getByRole('listitem')
  await expect(bookings.frameLocator('[title=Overall]').getByText('Month to date')).toBeVisible()
  await expect(days).toHaveCount(0)
  answerOverall()
  await expect(days.first().getByRole('img')).toHaveAccessibleName(/^Day 1: /)

  await bookings.getByLabel('View').selectOption('Models')
  showModels()
  const models = bookings.frameLocator('[title=Models]').getByRole('listitem')
  await expect(models).toContainText(NAMES)
  await expect(models.first()).toContainText('6 / 12')
  await expect(models.first().getByRole('img', { name: '50% of the target' })).toBeVisible()
  // Home may still be making the device known for pushes.
  const asked = (await server.requests()).map(({ path }) => path).filter((path) => path.startsWith('scorecard/'))
  expect(asked.sort()).toEqual(['scorecard/models', 'scorecard/overall'])

  // A swipe over a page turns the tabs. A page without figures says so, and a tap brings them.
  await server.answers({ path: 'scorecard/overall', status: 500, body: 'oops' })
  await drag(page, { x: 340, y: 450 }, { x: 60, y: 450 })
  const registrations = page.getByRole('tabpanel', { name: 'Registration' })
  await registrations.getByRole('button', { name: 'Try again' }).click()
  await expect(registrations.frameLocator('[title=Overall]').getByRole('listitem')).not.toHaveCount(0)
  await expect(registrations.getByRole('button', { name: 'Try again' })).toHaveCount(0)
  expect((await server.requests()).at(-1)?.query).toMatchObject({ bookingStatus: 'REG', type: 'booking' })
})

test('a page of the score card is not white until it is drawn', async ({ page }) => {
  await openHome(page, TOP_MANAGEMENT)
  await page.route('**/index_overall*.js', () => {})
  await page.getByRole('button', { name: 'Score Card' }).click()
  const undrawn = page.getByRole('tabpanel', { name: 'Bookings' }).frameLocator('[title=Overall]').locator('#root')
  await expect(undrawn).toHaveCSS('background-color', 'rgb(245, 245, 245)')
})
