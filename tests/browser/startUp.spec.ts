import { expect, test } from './app'

const losses = [
  { what: 'configuration', file: '**/dev_config.json', message: 'The app could not be started.' },
  { what: 'foundations', file: '**/startUp*.js', message: 'The app could not be started.' },
  { what: 'database engine', file: '**/sqlite3*.wasm', message: 'The data on this device cannot be opened.' },
  { what: 'first screen', file: '**/LoginScreen*.js', message: 'The app could not be started.' },
]

for (const { what, file, message } of losses) {
  test(`without its ${what} the app says so and can be started again`, async ({ page }) => {
    await page.route(file, (route) => route.abort())
    await page.goto('/')
    await expect(page.getByRole('alert')).toHaveText(message)
    await page.unroute(file)
    await page.getByRole('button', { name: 'Try again' }).click()
    await expect(page.getByLabel('NRIC No.')).toBeVisible()
  })
}
