// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { getNoSelection, getYesSelection } from '../../masterdata/surveyLists'
import { entry } from '../../model/entry'
import { CorporateProspectBean } from './CorporateProspectBean'
import { CorporateProspectFields } from './CorporateProspectFields'

afterEach(cleanup)

/** What is asked further after a choice. */
const further: [choice: Partial<CorporateProspectBean>, label: string, isRequired: boolean][] = [
  [{ salutation: entry('9', 'OTHERS') }, 'Salutation (Others)', true],
  [{ industry: entry('9', 'Others (Please Specify)') }, 'Special Industry', true],
  [{ vehicleUsage: [entry('1', 'Rental'), entry('9', 'others')] }, 'Other Vehicle Usage', true],
  [{ purchaseDecision: entry('9', 'Others') }, 'Other Purchase Decision', false],
  [{ purchaseDecision: entry('9', 'OTHERS') }, 'Other Purchase Decision', true],
  [{ currentlyLeasing: getYesSelection() }, 'Leasing Company', true],
  [{ leasingCompany: entry('9', 'Others'), currentlyLeasing: getNoSelection() }, 'Other Leasing Company', false],
  [{ customerStatus: entry('2', 'EXISTING') }, 'Last KAVRO Purchase (Year)', false],
  [{ movingForwardAction: entry('9', 'Others') }, 'Other Moving Forward Action', false],
]

test.each(further)('%o asks for "%s"', (choice, label, isRequired) => {
  const bean = new CorporateProspectBean()
  render(<CorporateProspectFields bean={bean} />)
  expect(screen.queryByLabelText(label)).toBeNull()
  act(() => {
    Object.assign(bean, choice)
  })
  expect(screen.getByLabelText<HTMLInputElement>(label).required ?? false).toBe(isRequired)
})

test('how long cars are kept must be told unless none was bought', () => {
  const bean = new CorporateProspectBean()
  render(<CorporateProspectFields bean={bean} />)
  const field = screen.getByLabelText<HTMLInputElement>('Usage Duration Policy (Years)')
  expect(field.required).toBe(true)
  act(() => {
    bean.lastPurchase = entry('Not Applicable')
  })
  expect(field.required).toBe(false)
})
