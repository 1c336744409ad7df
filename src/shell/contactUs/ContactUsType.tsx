import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { getSupportCategories } from '../../masterdata/getSupportCategories'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppTick } from '../../widgets/fields/AppTick'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import type { ContactUsBean } from './ContactUsBean'
import styles from './ContactUsType.module.css'

const categories = getSupportCategories()

const TYPES = [
  { type: 'feedback', text: 'General Feedback / Enquiry' },
  { type: 'support', text: 'Request Support' },
] as const

/** What the message is about. Support is asked for in one of several categories. */
export const ContactUsType = observer(function ContactUsType({ bean }: { bean: ContactUsBean }) {
  const name = useId()
  return (
    <fieldset className={styles.types}>
      <legend className={layout.unseen}>Type of message</legend>
      {TYPES.map(({ type, text }) => (
        <label
          key={type}
          htmlFor={`${name}-${type}`}
          className={`${styles.type} ${bean.type === type ? '' : styles.other}`}
        >
          <AppTick
            id={`${name}-${type}`}
            type="radio"
            size={24}
            name={name}
            aria-label={text}
            checked={bean.type === type}
            onChange={() => {
              bean.type = type
            }}
          >
            {text}
          </AppTick>
        </label>
      ))}
      <div className={`${styles.category} ${bean.type === 'support' ? '' : styles.other}`}>
        <p className={styles.prompt}>Please select the category of your request:</p>
        <AppCustomDropdown
          label="Category"
          hideLabel
          list={categories}
          isEnabled={bean.type === 'support'}
          {...bind(bean, 'supportType')}
        />
      </div>
    </fieldset>
  )
})
