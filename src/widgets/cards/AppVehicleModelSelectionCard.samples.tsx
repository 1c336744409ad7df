import { useState } from 'react'
import car from '../../assets/pictures/loadingCar.svg'
import { AppVehicleModelSelectionCard } from './AppVehicleModelSelectionCard'

export function Empty() {
  const [model, setModel] = useState<{ name: string; picture: string } | null>(null)
  return <AppVehicleModelSelectionCard model={model} onPress={() => setModel({ name: 'Sanjung', picture: car })} />
}

export function MissingPicture() {
  return <AppVehicleModelSelectionCard model={{ name: 'Sanjung', picture: '/none.png' }} onPress={() => undefined} />
}
