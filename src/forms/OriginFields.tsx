import type { ComponentProps, ComponentType } from 'react'
import { getGenders, getRaces } from '../masterdata/personLists'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { AppCustomDropdown } from '../widgets/fields/AppCustomDropdown'
import { bind } from '../widgets/fields/bind'
import layout from '../widgets/layout.module.css'

interface OriginFieldsProps {
  readonly bean: { gender: AppDropdownSelectionBean | null; race: AppDropdownSelectionBean | null }
  /** The dropdown of forms that want one of their own. */
  readonly Dropdown?: ComponentType<ComponentProps<typeof AppCustomDropdown>>
}

export function OriginFields({ bean, Dropdown = AppCustomDropdown }: OriginFieldsProps) {
  return (
    <div className={layout.thirds}>
      <Dropdown label="Gender" placeholder="Select" mandatory list={getGenders} {...bind(bean, 'gender')} />
      <Dropdown label="Race" mandatory withSearch list={getRaces} {...bind(bean, 'race')} />
    </div>
  )
}
