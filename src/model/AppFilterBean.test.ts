import { expect, it } from 'vitest'
import { AppFilterBean, copyFilters } from './AppFilterBean'

it('copies filters so that a choice in the copy stays there, and dependents follow the copy', () => {
  const state = new AppFilterBean({ code: 'state', title: 'State', selectedTitle: 'Johor', selectedValue: '01' })
  const city = new AppFilterBean({ code: 'city', title: 'City', parent: state })
  const location = new AppFilterBean({
    code: 'location',
    title: 'Location',
    subFilters: [city, state],
    isExpanded: true,
  })

  const [copy] = copyFilters([location])
  const [copiedCity, copiedState] = copy?.subFilters ?? []
  expect(copy).toMatchObject({ code: 'location', title: 'Location', isExpanded: true })
  expect(copiedState).toMatchObject({ selectedTitle: 'Johor', selectedValue: '01' })

  if (copiedState) copiedState.selectedValue = '10'
  expect([copiedCity?.key, city.key]).toEqual(['city 10', 'city 01'])
  expect(state.key).toBe('state null')
})
