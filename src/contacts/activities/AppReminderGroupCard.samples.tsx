import { EventDBEnt } from '../../db/calendar'
import { LeadActivityDBEnt } from '../../db/contacts'
import { toast } from '../../widgets/dialogs/toast'
import { AppReminderGroupCard } from './AppReminderGroupCard'
import { fromEventDB, fromLeadActivityDB } from './ReminderBean'
import { getGroupedReminderList } from './ReminderListBean'

const fair = { campaignId: 'fair', title: 'Weekend Fair', venue: 'Sunway Mall', startDate: '2027-03-05' }
const visit = { leadActivityId: 'visit', activity: 'Test Drive', activityDate: new Date(2027, 2, 5, 9, 30) }
const call = { leadActivityId: 'call', activity: 'Courtesy Call', activityDate: new Date(2027, 2, 5, 14) }

const [day] = getGroupedReminderList(
  [
    fromEventDB(EventDBEnt.newInstance({ ...fair, endDate: '2027-03-07' })),
    fromLeadActivityDB(LeadActivityDBEnt.newInstance(visit), 'Tan Wei Ling'),
    fromLeadActivityDB(LeadActivityDBEnt.newInstance(call), 'Muhammad Danish bin Roslan'),
  ].filter((reminder) => reminder !== null),
)

export function Day() {
  return day && <AppReminderGroupCard day={day} onPress={({ title }) => toast(title)} />
}
