// @vitest-environment jsdom
import { cleanup, render } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { LITeamPerfLeads } from './LITeamPerfLeads'
import { LITeamPerfProspects } from './LITeamPerfProspects'
import { PerformanceCard } from './PerformanceCard'

afterEach(cleanup)

test('each figure of a row stands at its word', () => {
  const row = { index: 0, onItemClick: () => undefined, list: QELListViewBloc.of([]) }
  const who = { referenceId: '1', name: 'Nur Aina', designation: 'Sales Advisor' }
  const prospects = { noOfHotProspects: 1, noOfWarmProspects: 2, noOfColdProspects: 3, isTestDrive: false }
  const leads = { haveContacted: 4, yetContacted: 5, assignedContacts: 9 }
  const { container } = render(
    <>
      <LITeamPerfProspects
        {...row}
        bean={{ kind: 'TeamPerfProspectsBean', ...who, ...prospects, actualProspects: 6, targetProspects: 7 }}
      />
      <LITeamPerfLeads {...row} bean={{ kind: 'TeamPerfLeadsBean', ...who, ...leads }} />
    </>,
  )
  const text = container.textContent?.replace(/\s+/g, ' ')
  for (const figure of ['Hot 1 Warm 2 Cold 3', '6 Actual', '7 Target', '4 Contacted', '5 Not Contacted']) {
    expect(text).toContain(figure)
  }
  expect(container.querySelectorAll('.lucide-user-round')).toHaveLength(2)
  expect(text).toMatch(/Assigned\D*9|9\D*Assigned/)
})

test.each([
  ['Dealer', 1],
  ['sales manager', 0],
  [null, 0],
])('%s: so many buildings stand beside the name: %i', (designation, count) => {
  const { container } = render(
    <PerformanceCard name="Kencana Timur Motor" designation={designation}>
      -
    </PerformanceCard>,
  )
  expect(container.querySelectorAll('.lucide-building-2')).toHaveLength(count)
})
