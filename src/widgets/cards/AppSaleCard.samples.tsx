import { CarFront, Warehouse } from 'lucide-react'
import { BookingStatus } from '../../model/BookingStatus'
import { color } from '../../model/color'
import { toast } from '../dialogs/toast'
import { EvIcon } from '../icons/EvIcon'
import { AppSaleCard, AppSaleFact } from './AppSaleCard'

export const fullWidth = true

export function OfOneCar() {
  return (
    <AppSaleCard
      type="NORMAL"
      typeColor={color('bookingNormal')}
      date={new Date(2027, 2, 4, 14, 7)}
      icon={CarFront}
      status={BookingStatus.TULM_SM_APPROVED.display}
      statusColor={BookingStatus.TULM_SM_APPROVED.color}
      mark={<EvIcon />}
      name="MUHAMMAD DANISH BIN ROSLAN"
      onPress={() => toast('Opened')}
    >
      <strong>Cemara</strong>
      <AppSaleFact label="Booking No." text="BK100164" />
    </AppSaleCard>
  )
}

export function OfAnotherAdviser() {
  return (
    <AppSaleCard
      adviser="Nurul Aina"
      type="FLEET"
      typeColor={color('bookingFleet')}
      date={null}
      icon={Warehouse}
      statusColor={color('textGray')}
      name="BAYU FOODS SDN BHD"
      onPress={() => toast('Opened')}
    >
      <AppSaleFact label="No. of Vehicles" text="3" />
    </AppSaleCard>
  )
}
