// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { ActivityFields } from '../../src/contacts/activities/ActivityFields'
import { NewActivityBean } from '../../src/contacts/activities/NewActivityBean'
import { UserContactBean } from '../../src/contacts/UserContactBean'
import { QELBusEvent } from '../../src/qel/core/QELBusEvent'
import { NewQuotationForm } from '../../src/quotations/form/NewQuotationForm'
import { QuotationBean } from '../../src/quotations/QuotationBean'
import { AppForm } from '../../src/widgets/fields/AppForm'
import { AppFormCheck } from '../../src/widgets/fields/AppFormCheck'

beforeAll(() => void QELBusEvent.build())
afterEach(cleanup)

const nameless = new UserContactBean({ id: 'c', name: '', isCorporate: false })

test.each([
  ['an appointment', (contact: typeof nameless | null) => <ActivityFields bean={new NewActivityBean(contact)} />],
  ['a quotation', (contact) => <NewQuotationForm quotation={new QuotationBean(contact)} isStored={false} />],
])('%s needs a contact, but not their name', async (_, show) => {
  for (const contact of [nameless, null]) {
    const check = new AppFormCheck()
    render(<AppForm check={check}>{show(contact)}</AppForm>)
    await act(async () => void check.judge())
    expect(screen.getByRole('button', { name: /^Calling Name/ }).matches('[aria-invalid]')).toBe(!contact)
    cleanup()
  }
})
