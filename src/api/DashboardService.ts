import { php } from './AppWebService'
import { DashboardDataEnt } from './statistics'

interface DashboardQuery {
  readonly year: number
  readonly month: number
  readonly evFilter: string
  readonly dealerCode: string
}

export const DashboardService = {
  getDashBoardData: ({ year, month, evFilter, dealerCode }: DashboardQuery) =>
    php.get('dashboard', { params: { year, month, evFilter, dealerCode }, data: DashboardDataEnt }),
}
