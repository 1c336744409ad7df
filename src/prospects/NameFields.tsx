import { observer } from 'mobx-react-lite'
import { getSalutations } from '../masterdata/personLists'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { sortAlphabetically } from '../model/sortAlphabetically'
import { match } from '../qel/core/QELStringUtil'
import { AppCustomDropdown } from '../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../widgets/fields/AppCustomInputField'
import { bind } from '../widgets/fields/bind'
import { atMost } from './atMost'
import styles from './NameFields.module.css'

interface Named {
  salutation: AppDropdownSelectionBean | null
  /** The salutation in own words. */
  salutationOther: string | null
  firstName: string | null
}

const salutations = async () => sortAlphabetically(await getSalutations())

/** How somebody is addressed. */
export const NameFields = observer(function NameFields({ bean }: { bean: Named }) {
  return (
    <>
      <div className={styles.names}>
        <AppCustomDropdown
          label="Salutation"
          placeholder="Select"
          mandatory
          showIcon
          list={salutations}
          {...bind(bean, 'salutation')}
        />
        <AppCustomInputField
          label="First Name"
          placeholder="Enter your first name"
          mandatory
          showIcon
          allCaps
          {...atMost(35)}
          {...bind(bean, 'firstName')}
        />
      </div>
      {match(bean.salutation?.title, 'others') && (
        <AppCustomInputField
          label="Salutation (Others)"
          placeholder="Enter Salutation"
          mandatory
          showIcon
          {...atMost(50)}
          {...bind(bean, 'salutationOther')}
        />
      )}
    </>
  )
})
