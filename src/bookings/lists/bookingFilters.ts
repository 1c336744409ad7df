import type { AppFilterBean } from '../../model/AppFilterBean'
import { BookingStatus } from '../../model/BookingStatus'
import { type DashboardEvFilterBean, WITHOUT_EV } from '../../model/DashboardEvFilterBean'
import { entry } from '../../model/entry'
import { choiceFilter, createdDateFilter, createdDateTests, type FilterTests } from '../../model/listFilters'
import { compareTexts } from '../../qel/core/compareTexts'
import { match } from '../../qel/core/QELStringUtil'
import { getCatalogueList } from '../../vehicles/catalogue/VehicleCatalogueBloc'
import type { ListedBooking } from './ListedBooking'

/** The filters of the booking lists, with nothing chosen. `bookingFilterTests` judge by them. */
export async function getBookingsFilters(evFilter: DashboardEvFilterBean = WITHOUT_EV): Promise<AppFilterBean[]> {
  const models = await getCatalogueList(evFilter)
  const statuses = Object.values(BookingStatus).map(({ value, display }) => entry(value, display))
  return [
    choiceFilter(
      'byStatus',
      'By Status',
      [entry('all', 'All Status'), ...statuses].sort((one, other) => compareTexts(one.title, other.title)),
      'All Status',
    ),
    choiceFilter(
      'byType',
      'By Type',
      [entry('all', 'All Type'), entry('Normal', 'Normal Booking'), entry('Fleet', 'Fleet Booking')],
      'All Type',
    ),
    choiceFilter(
      'byModel',
      'By Model',
      [entry('all', 'All Model Groups'), ...models.map(({ name }) => entry(name))],
      'All Model Groups',
    ),
    createdDateFilter(),
  ]
}

export const bookingFilterTests: FilterTests<ListedBooking> = {
  byStatus: ({ bookingStatus }, { selectedValue }) => match(bookingStatus.value, selectedValue),
  byType: ({ bookingType }, { selectedValue }) => match(bookingType, selectedValue),
  byModel: ({ interestedModels }, { selectedValue }) => interestedModels?.includes(selectedValue ?? '') === true,
  ...createdDateTests(({ createdDate }) => createdDate),
}
