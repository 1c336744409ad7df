// @vitest-environment jsdom
import { act, cleanup, render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { ListedBookingDraftDBEnt } from '../db/bookings'
import { SyncServiceDB } from '../db/SyncServiceDB'
import { dialogStack } from '../qel/ui/QELDialog'
import { isSurveyUser } from '../session/AuthenticationBloc'
import { askToSignOut } from './signOut'

vi.mock('../session/AuthenticationBloc')

afterEach(cleanup)

test.each([
  [1, false, true],
  [0, false, false],
  [1, true, false],
])(
  'with %i drafts on the phone, at a survey: %s, who signs out is told of them: %s',
  async (count, atSurvey, isTold) => {
    vi.mocked(isSurveyUser).mockReturnValue(atSurvey)
    vi.spyOn(SyncServiceDB, 'getDraftBookingList').mockResolvedValue(
      Array(count).fill(ListedBookingDraftDBEnt.newInstance()),
    )
    askToSignOut()
    const question = dialogStack.top()
    const { container } = await act(async () => render(question?.content(question)))
    expect(container.textContent).toContain('Are you sure you want to logout?')
    expect(container.textContent?.includes('removed when somebody else signs in')).toBe(isTold)
    dialogStack.back()
  },
)
