import { CORPORATE_ADVISER } from '../users'
import { expect, test } from './app'
import { fillForm } from './fillForm'
import { openHome } from './openHome'

const company = {
  texts: {
    'First Name': 'José 陈',
    'Office Mobile No.': '123456789',
    'Office Email Address': ' jose@dcruz.example. ',
    'Company Name': "D'Cruz & Sons <b>",
    'Company Registration No.': '202001123456',
    'Address Line 1': '7 Jalan Bakri',
    'Usage Duration Policy (Years)': '5',
  },
  choices: {
    Salutation: 'Dr',
    Industry: 'Retail',
    Region: 'Southern',
    'Last Purchase': '2020',
    'Est. Next Purchase': 'After 12 months',
    'Purchase Decision': 'Owner',
    'Company Car Allowance': 'Staff',
    Eligibility: 'All Staff',
    'Customer Status': 'New',
    'Est. Next KAVRO Purchase': '3 to 6 months',
    'Moving Forward Actions': 'Call Again',
  },
  ticks: {
    'Vehicle Usage': 'Delivery',
    'Travel Claims': 'Yes',
    'Staff Purchase': 'No',
    'Currently Leasing': 'No',
    'Prefer Leasing': 'No',
    'Kavro Corporate Program Awareness': 'Yes',
  },
}

test('a company is entered, saved once though the first try fails, and corrected on its page', async ({
  page,
  server,
}) => {
  const before = (await server.data('companies')).length
  await openHome(page, CORPORATE_ADVISER)
  await page.getByRole('button', { name: 'Add', exact: true }).click()
  await page.getByRole('button', { name: 'Corporate Prospect' }).dblclick()
  const save = page.getByRole('button', { name: 'Save' })
  await save.click()
  await expect(page.getByRole('status')).toHaveText('Please select salutation')
  await expect(page.getByLabel('Salutation')).toBeFocused()

  await fillForm(page, company)
  await page.getByRole('button', { name: 'Fiscal Year' }).click()
  for (const title of ['Start Date', 'End Date']) {
    await page.getByRole('dialog', { name: title }).getByRole('button', { name: 'Save' }).click()
  }
  await page.context().setOffline(true)
  await save.dblclick()
  await expect(page.getByText('No internet connection found')).toBeVisible()
  await page.context().setOffline(false)
  await save.dblclick()
  await expect(page.getByText('Contact saved!')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Contact Detail' })).toBeVisible()
  await expect(page.getByRole('main')).toContainText("D'CRUZ & SONS <B>")

  await page.getByRole('button', { name: 'Change Contact' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Edit Contact Detail' }).dblclick()
  await expect(page.getByRole('textbox', { name: 'Office Email Address' })).toHaveValue('jose@dcruz.example')
  await fillForm(page, { texts: { 'Address Line 2': 'Muar' } })
  await save.click()
  await expect(page.getByText('Contact updated!')).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Add Corporate Prospect' })).toHaveCount(0)
  await expect(page.getByRole('main')).toContainText('Muar')

  const companies = await server.data<Record<string, unknown>>('companies')
  expect(companies).toHaveLength(before + 1)
  expect(companies.find(({ companyName }) => companyName === "D'CRUZ & SONS <B>")).toMatchObject({
    firstName: 'JOSÉ 陈',
    workingEmail: 'jose@dcruz.example',
    address2: 'Muar',
  })
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
})
