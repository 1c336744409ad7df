import { useState } from 'react'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppRedButton } from '../buttons/AppRedButton'
import { showAppSelectionSearchDialog } from './AppSelectionSearchDialog'

const areas = ['Petaling Jaya', 'Shah Alam', 'Kota Kinabalu', 'Bandar Baru Salak Tinggi, Sepang', 'Muar']
const postcodes = Array.from({ length: 5000 }, (_, index) => {
  const value = `${10_000 + index * 17}`
  return new AppDropdownSelectionBean({ value, label: `${value} ${areas[index % areas.length]}` })
})

export function Thousands() {
  const [chosen, setChosen] = useState<AppDropdownSelectionBean | null>(null)
  const search = async () => setChosen(await showAppSelectionSearchDialog(postcodes))
  return <AppRedButton onPress={search}>Postcode: {chosen?.title ?? 'none'}</AppRedButton>
}

export function Empty() {
  return <AppRedButton onPress={() => showAppSelectionSearchDialog(null)}>Nothing to search</AppRedButton>
}
