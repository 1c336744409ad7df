import { Calendar, Clock, Contact } from 'lucide-react'
import { AppTimeSelectionBean } from '../../model/AppTimeSelectionBean'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomSelectionInputField } from '../../widgets/fields/AppCustomSelectionInputField'
import { bind } from '../../widgets/fields/bind'
import { selectDate } from '../../widgets/pickers/selectDate'
import { selectTime } from '../../widgets/pickers/selectTime'
import { showContactListing } from '../showContactListing'
import styles from './ActivityFields.module.css'
import { activities, activityTypes, dayOf, type NewActivityBean, reminders } from './NewActivityBean'

/** What an activity consists of, to be filled in or only to be read. */
export function ActivityFields({ bean, isEnabled = true }: { bean: NewActivityBean; isEnabled?: boolean }) {
  const pickDate = async () => {
    const date = await selectDate({ value: bean.date?.date })
    return date && dayOf(date)
  }
  const pickTime = async () => {
    const time = await selectTime({ value: bean.time?.time })
    return time && new AppTimeSelectionBean({ time })
  }
  const shared = { isEnabled, mandatory: isEnabled }
  return (
    <>
      <AppCustomSelectionInputField
        {...shared}
        label="Calling Name"
        placeholder="Tap to select contact"
        suffix={Contact}
        select={showContactListing}
        text={() => bean.contact && '-'}
        {...bind(bean, 'contact')}
      />
      <AppCustomDropdown {...shared} label="Activity" list={activities} {...bind(bean, 'activity')} />
      <AppCustomDropdown {...shared} label="Activity Type" list={activityTypes} {...bind(bean, 'activityType')} />
      <div className={styles.moment}>
        <AppCustomSelectionInputField
          {...shared}
          label="Date"
          placeholder="Select date"
          suffix={Calendar}
          select={pickDate}
          {...bind(bean, 'date')}
        />
        <AppCustomSelectionInputField
          {...shared}
          label="Time"
          placeholder="Select time"
          suffix={Clock}
          select={pickTime}
          {...bind(bean, 'time')}
        />
      </div>
      <AppCustomDropdown
        isEnabled={isEnabled}
        label="Remind me at: (Optional)"
        list={reminders}
        {...bind(bean, 'remindMe')}
      />
    </>
  )
}
