import { SyncBloc } from '../../sync/SyncBloc'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import layout from '../../widgets/layout.module.css'
import { deleteActivity } from './ActivityBloc'
import { ActivityFields } from './ActivityFields'
import { changeActivity } from './changeActivity'
import { readActivity } from './readActivity'

export function ActivityDetailScreen({ activityId }: { activityId: string }) {
  const bean = useSyncedRecord({
    read: () => readActivity(activityId),
    synchronise: () => SyncBloc.syncLeadActivities(),
  })
  return (
    <AppScreen screenCode="ActivityDetail" light title="Activity Detail">
      <main className={layout.page}>
        {bean && (
          <div className={`${layout.card} ${layout.fields}`}>
            <ActivityFields bean={bean} isEnabled={false} />
          </div>
        )}
      </main>
      <AppBottomNavigationBarSingleButton label="Delete" onPress={() => askToDelete(activityId)} />
    </AppScreen>
  )
}

async function askToDelete(activityId: string): Promise<void> {
  const isSure = await askAppConfirmCancelDialog({
    message: 'Are you sure you want to delete this lead activity?',
    rightButton: 'Confirm',
    leftButton: 'Cancel',
  })
  if (isSure) await changeActivity(() => deleteActivity(activityId), 'Activity deleted!')
}
