import { expect, test } from './app'
import { fillForm } from './fillForm'
import { openHome } from './openHome'

const person = {
  texts: { 'First Name': 'José 陈', 'Last Name': "D'Cruz <b>", 'Mobile No.': '123456789' },
  choices: { Salutation: 'Dr', 'Marital Status': 'Single', Gender: 'Male', Race: 'Others' },
}
const plans = {
  choices: {
    'Monthly Income': 'RM 15,000 and above',
    'Intend to Replace/Purchase Within': '3 to 6 months',
    'Type of Next Purchase': 'First Car',
    'Knowing Kavro through': 'Radio',
  },
  ticks: {
    'Are you driving a vehicle currently?': 'No',
    'Have you purchase another vehicle': 'Yes',
    'Interested Models': 'Cemara',
    'Would you like to proceed with a test drive?': 'Yes',
  },
}

test('a person is entered, saved once though the first try fails, and corrected on their page', async ({
  page,
  server,
}) => {
  const before = (await server.data('contacts')).length
  await openHome(page)
  await page.getByRole('button', { name: 'Add', exact: true }).click()
  await page.getByRole('button', { name: 'Add New Prospect' }).dblclick()
  const save = page.getByRole('button', { name: 'Save' })
  await save.click()
  await expect(page.getByRole('status')).toHaveText('Please select salutation')
  await expect(page.getByLabel('Salutation')).toBeFocused()

  // On a small phone the fields stay where they are while the ones before them are filled in.
  await page.setViewportSize({ width: 360, height: 740 })
  const salutation = page.getByLabel('Salutation')
  const firstName = page.getByLabel('First Name')
  const distance = async () => ((await firstName.boundingBox())?.y ?? 0) - ((await salutation.boundingBox())?.y ?? 0)
  const apart = await distance()
  await fillForm(page, person)
  expect(await distance()).toBe(apart)

  const question = page.getByRole('dialog', { name: 'Leave without saving what you entered?' })
  await page.getByRole('button', { name: 'Back' }).dblclick()
  await question.getByRole('button', { name: 'Stay' }).click()
  await page.goBack()
  await question.waitFor()
  await page.goBack()
  await expect(question).toHaveCount(0)

  await page.getByLabel('Email Address').pressSequentially('jose@dcruz.example. ')
  await page.getByLabel('Postal/Zip Code').pressSequentially('84000')
  await expect(page.getByRole('combobox', { name: 'City' })).toContainText('Muar')
  await fillForm(page, plans)
  await fillForm(page, {
    choices: { Brand: 'Borvik', Model: 'Borvik 300', 'How long did you own this car?': '1 - 5 years' },
  })

  await server.answers({ path: 'tulmPlus/syncLeadsCustomers', body: { success: false, message: 'Not today' } })
  await save.dblclick()
  await expect(page.getByText('Not today')).toBeVisible()
  await save.dblclick()
  await expect(page.getByText('Contact saved!')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'Contact Detail' })).toBeVisible()
  await expect(page.getByRole('main')).toContainText("José 陈 D'Cruz <b>")

  await page.getByRole('button', { name: 'Change Contact' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Edit Contact Detail' }).dblclick()
  await expect(page.getByLabel('Email Address')).toHaveValue('jose@dcruz.example')
  await page.getByRole('button', { name: 'Search Brand' }).click()
  await page.goBack()
  await expect(page.getByRole('combobox', { name: 'Model', exact: true })).toHaveValue('0')
  await page.getByRole('button', { name: 'Search Brand' }).click()
  await page.getByRole('dialog').getByText('Hanuri').click()
  await save.click()
  await expect(page.getByRole('status')).toHaveText('Please fill in all the required details')
  await fillForm(page, { choices: { Model: 'Aroma' } })
  await save.click()
  await page.getByText('Contact updated!').click()
  await expect(page.getByRole('heading', { name: 'Edit Prospect' })).toHaveCount(0)

  const contacts = await server.data<Record<string, unknown>>('contacts')
  expect(contacts).toHaveLength(before + 1)
  expect(contacts.find(({ firstName }) => firstName === 'José 陈')).toMatchObject({
    ...{ email: 'jose@dcruz.example', mobileTelNo: '12-3456789', state: 'Johor', purchaseBrand: 'Hanuri' },
    ...{ purchaseModel: 'Aroma', interestedModelsM: ['Cemara'], prospectStatusValue: '3-6', testDrivePref: true },
  })
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(page.getByRole('heading', { name: 'Good' })).toBeVisible()
})
