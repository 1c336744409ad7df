// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { ContactDetailBean } from './ContactDetailBean'
import { ContactInfoContent } from './ContactInfoContent'

afterEach(cleanup)

/** What the page says under a label; undefined when it has no such label. */
const textsOf = (label: string) => screen.queryAllByText(label).map((term) => term.nextElementSibling?.textContent)

test.each([false, true])('nothing is made up of a contact without answers (company: %s)', (isCorporate) => {
  const { container } = render(<ContactInfoContent contact={new ContactDetailBean({ isCorporate })} />)
  const answers = [...container.querySelectorAll('dd')].map(({ textContent }) => textContent)
  expect(new Set(answers)).toEqual(new Set(['-', 'No']))
})

test('of a company, free texts are shown where they were written, and a number only with its digits', () => {
  const contact = new ContactDetailBean({
    isCorporate: true,
    companySubsidiaries: ['BAYU TRAVEL', '', 'BAYU COURIER'],
    manpower: 1200,
    officeCountryCode: '+60',
    mobileCountryCode: '+60',
    mobileNo: '123456789',
    currentlyLeasing: false,
    leasingCompany: 'Kavro Leasing',
    otherLeasingCompany: 'Rimba Lease',
    lastKavroPurchase: new Date(2022, 0, 1),
    corpVehicles: [
      { brand: 'KAVRO', model: 'Merak' },
      { brand: 'KAVRO', model: null },
    ],
  })
  render(<ContactInfoContent contact={contact} />)
  const labels = ['Office Mobile', 'Personal Mobile', 'Company Subsidiaries', 'Manpower', 'Model']
  expect(labels.map(textsOf)).toEqual([
    ['-'],
    ['+60 123456789'],
    ['BAYU TRAVEL\nBAYU COURIER'],
    ['1,200'],
    ['Merak', '-'],
  ])
  const conditional = ['Leasing Company', 'Other Leasing Company', 'Other Vehicle Usage', 'Last KAVRO Purchase (Year)']
  expect(conditional.map(textsOf)).toEqual([[], ['Rimba Lease'], [], ['2022']])
})
