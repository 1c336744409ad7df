// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest'
import { QuotationService } from '../../api/QuotationService'
import { QuotationDetailsEnt, QuotationEnt } from '../../api/quotations'
import { failed, succeeded } from '../../qel/core/DataResult'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { toastRefusal } from '../../widgets/dialogs/ViewBloc'
import { groupQuotations } from '../GroupedQuotationBean'
import { showQuotation } from './showQuotation'

vi.mock('../../widgets/dialogs/ViewBloc', async (actual) => ({ ...(await actual<object>()), toastRefusal: vi.fn() }))

const open = vi.spyOn(QELNavigator, 'push').mockImplementation(() => undefined)
const load = vi.spyOn(QuotationService, 'getCSMQuotationDetails')
afterEach(() => vi.clearAllMocks())

const [fleet] = groupQuotations(
  ['1', '2'].map((quotationId) => QuotationEnt.newInstance({ quotationId, fleetId: 'F' })),
)

test.each([
  ['is refused', failed('This car is locked')],
  ['comes empty', { ...succeeded(), data: null }],
  ['cannot be read', succeeded(QuotationDetailsEnt.newInstance({}))],
])('a fleet of which one car %s does not open, and the reason is told', async (_, answer) => {
  load.mockImplementation(async (id) =>
    id === '2' ? answer : succeeded(QuotationDetailsEnt.newInstance({ quotationId: id })),
  )
  if (fleet) await showQuotation(fleet)
  expect(toastRefusal).toHaveBeenCalledExactlyOnceWith(failed(answer.success ? null : answer.message))
  expect([open.mock.calls, dialogStack.top()]).toEqual([[], undefined])
})
