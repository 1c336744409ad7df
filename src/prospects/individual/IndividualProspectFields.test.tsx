// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { getNoSelection, getYesSelection } from '../../masterdata/surveyLists'
import * as user from '../../user/UserBloc'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { IndividualProspectBean } from './IndividualProspectBean'
import { IndividualProspectFields } from './IndividualProspectFields'

afterEach(cleanup)

function open(bean = new IndividualProspectBean()) {
  const check = new AppFormCheck()
  render(
    <AppForm check={check}>
      <IndividualProspectFields bean={bean} />
    </AppForm>,
  )
  return { bean, check }
}

/** What is asked further after an answer. */
const further: [answer: Partial<IndividualProspectBean>, labels: string[]][] = [
  [{ currentlyDriving: getYesSelection() }, ['If yes, is this your:', 'How long have you been driving this vehicle?']],
  [{ hasPurchasedBefore: getYesSelection() }, ['Brand', 'Model', 'How long did you own this car?']],
  [{ testDrivePref: getNoSelection() }, ['Reason for not proceeding with test drive']],
]

test.each(further)('%o asks for %j, and what is hidden again is not missed', (answer, labels) => {
  const { bean, check } = open()
  const missing = () => {
    let count = 0
    act(() => {
      count = check.judge().length
    })
    return count
  }
  const before = missing()
  const isShown = () => labels.map((label) => screen.queryByLabelText(label) !== null)
  expect(isShown()).not.toContain(true)
  act(() => void Object.assign(bean, answer))
  expect(isShown()).not.toContain(false)
  const [question] = Object.keys(answer) as ['currentlyDriving']
  act(() => {
    bean[question] = bean[question]?.value === 'yes' ? getNoSelection() : getYesSelection()
  })
  expect(isShown()).not.toContain(true)
  expect(missing()).toBe(before - 1)
})

test('further numbers come as home, office and fax, each once', async () => {
  const { bean } = open()
  const press = (name: string) =>
    act(async () => {
      fireEvent.click(screen.getAllByRole('button', { name })[0] as HTMLElement)
    })
  const add = 'Add another contact number'
  const types = () => bean.otherContacts.map(({ type }) => type)
  for (const _ of [1, 2, 3]) await press(add)
  expect(types()).toEqual(['HOME', 'OFFICE', 'FAX'])
  expect(screen.getByText(add).closest('[inert]')).not.toBeNull()
  await press('Remove contact number')
  await press(add)
  expect(types()).toEqual(['OFFICE', 'FAX', 'HOME'])
})

test('a stored contact shows at once what is still to be asked, a new one how to add it', () => {
  open()
  expect(document.querySelector('[aria-invalid]')).toBeNull()
  expect(screen.queryByText(/^Add a new prospect/)).not.toBeNull()
  cleanup()
  open(new IndividualProspectBean({ isEdit: true }))
  expect(screen.getByLabelText('First Name').getAttribute('aria-invalid')).toBe('true')
  expect(screen.queryByText(/^Add a new prospect/)).toBeNull()
})

test('corporate sales are not asked for a test drive', () => {
  vi.spyOn(user, 'isCSM').mockReturnValueOnce(true)
  open()
  expect(screen.queryByText('TEST DRIVE')).toBeNull()
})
