import { observer } from 'mobx-react-lite'
import { getBrands, getModelByBrand } from '../masterdata/brands'
import type { AppDropdownSelectionBean, Choice } from '../model/AppDropdownSelectionBean'
import { AppCustomDropdown } from '../widgets/fields/AppCustomDropdown'
import { bind } from '../widgets/fields/bind'
import styles from './BrandModelFields.module.css'

interface BrandModelFieldsProps<Brand extends string, Model extends string> {
  readonly bean: Record<Brand | Model, Choice>
  /** The bean's properties for the two. */
  readonly brand: Brand
  readonly model: Model
  readonly modelLabel?: string
  readonly mandatory?: boolean
  readonly withSearch?: boolean
}

/** Which car somebody has. A model is one of its brand: another brand empties it. */
export const BrandModelFields = observer(function BrandModelFields<Brand extends string, Model extends string>({
  bean,
  brand,
  model,
  modelLabel = 'Model',
  mandatory,
  withSearch,
}: BrandModelFieldsProps<Brand, Model>) {
  const car: Record<string, Choice> = bean
  const shared = { mandatory, withSearch }
  const pickBrand = (picked: AppDropdownSelectionBean) => {
    if (!picked.equals(car[brand])) car[model] = null
    car[brand] = picked
  }
  return (
    <div className={`${styles.pair} ${withSearch ? styles.searched : ''}`}>
      <AppCustomDropdown
        {...shared}
        label="Brand"
        list={getBrands}
        value={() => car[brand] ?? null}
        onChange={pickBrand}
      />
      <AppCustomDropdown
        {...shared}
        label={modelLabel}
        isEnabled={car[brand] !== null}
        list={() => (car[brand] ? getModelByBrand(car[brand].title) : [])}
        {...bind(car, model)}
      />
    </div>
  )
})
