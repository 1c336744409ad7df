// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, test } from 'vitest'
import { succeeded } from '../qel/core/DataResult'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { ScreenContext } from '../qel/ui/useGoingBack'
import { ProspectForm } from './ProspectForm'

afterEach(cleanup)

const jati = { uuid: 'jati', isEdit: true }

test.each([
  ['is stored', async () => jati, 'CorporateProspect'],
  ['is gone', async () => null, 'Home'],
  ['cannot be read', () => Promise.reject(new Error('The file is locked')), 'Home'],
])('the form of a contact that %s', async (_, read, front) => {
  QELBusEvent.build()
  QELNavigator.popAllAndPush('Home')
  QELNavigator.push('CorporateProspect', { leadId: 'jati' })
  const form = { screenCode: 'Form', title: 'Form', leadId: 'jati', makeNew: () => jati, read }
  await act(async () => {
    render(
      <ScreenContext value={QELNavigator.top() ?? null}>
        <ProspectForm {...form} isComplete={() => true} save={async () => succeeded()}>
          {({ uuid }) => uuid}
        </ProspectForm>
      </ScreenContext>,
    )
  })
  expect(QELNavigator.top()?.name).toBe(front)
  expect(screen.queryByText('jati') !== null).toBe(front === 'CorporateProspect')
})
