// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { entry } from '../../model/entry'
import { CorporateProspectBean } from './CorporateProspectBean'
import { CorporateProspectFields } from './CorporateProspectFields'

afterEach(cleanup)

test.each([
  ['salutation', 'OTHERS', 'Salutation (Others)', true],
  ['industry', 'Others (Please Specify)', 'Special Industry', true],
  ['vehicleUsage', 'others', 'Other Vehicle Usage', true],
  ['purchaseDecision', 'Others', 'Other Purchase Decision', false],
  ['purchaseDecision', 'OTHERS', 'Other Purchase Decision', true],
  ['currentlyLeasing', 'Yes', 'Leasing Company', true],
  ['leasingCompany', 'Others', 'Other Leasing Company', false],
  ['customerStatus', 'EXISTING', 'Last KAVRO Purchase (Year)', false],
  ['movingForwardAction', 'Others', 'Other Moving Forward Action', false],
])('%s "%s" is followed by "%s", required: %s', (name, title, label, isRequired) => {
  const bean = new CorporateProspectBean()
  render(<CorporateProspectFields bean={bean} />)
  expect(screen.queryByLabelText(label)).toBeNull()
  const choice = entry(title)
  act(() => {
    Object.assign(bean, { [name]: name === 'vehicleUsage' ? [choice] : choice })
  })
  expect(screen.getByLabelText(label).matches('[aria-required=true]')).toBe(isRequired)
})

test('how long cars are kept must be told unless none was bought', () => {
  const bean = new CorporateProspectBean()
  render(<CorporateProspectFields bean={bean} />)
  const field = screen.getByLabelText('Usage Duration Policy (Years)')
  expect(field.ariaRequired).toBe('true')
  act(() => {
    bean.lastPurchase = entry('Not Applicable')
  })
  expect(field.ariaRequired).toBe('false')
})

test.each([false, true])('how to add a company is told unless it is stored: %s', (isEdit) => {
  render(<CorporateProspectFields bean={Object.assign(new CorporateProspectBean(), { isEdit })} />)
  expect(screen.queryByText(/^Add a new prospect/) === null).toBe(isEdit)
})
