import { useState } from 'react'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { toast } from '../dialogs/toast'

export const fullWidth = true

const cities = [
  'Petaling Jaya',
  'Shah Alam',
  'Kuala Lumpur',
  'Kota Kinabalu',
  'Bandar Baru Salak Tinggi, Sepang, Selangor',
]

export function InList() {
  const [bloc] = useState(() => QELListViewBloc.of(cities.map((label) => new AppDropdownSelectionBean({ label }))))
  return <QELAnimatedList bloc={bloc} label="Cities" shrinkWrap onItemClick={(city) => toast(city.title)} />
}
