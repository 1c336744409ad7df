import { AppVehicleModelSelectionCard } from '../../widgets/cards/AppVehicleModelSelectionCard'
import type { CarModelBean } from './CarModelBean'
import { modelPicture } from './modelPicture'
import type { SaleTerms } from './SaleTerms'
import { showCarModelListing } from './showCarModelListing'

interface ModelCardProps {
  readonly model: () => CarModelBean | null
  /** What the list's prices depend on. */
  readonly terms?: SaleTerms | null
  readonly onPick: (model: CarModelBean) => void
}

/** Shows the model that a form is about, and lets the user pick another. */
export function ModelCard({ model, terms, onPick }: ModelCardProps) {
  const pick = async () => {
    const picked = await showCarModelListing(terms)
    if (picked) onPick(picked)
  }
  const shown = () => {
    const current = model()
    return current && { name: current.modelGroupDesc ?? '', picture: modelPicture(current.modelGroupImage) }
  }
  return <AppVehicleModelSelectionCard model={shown} onPress={pick} />
}
