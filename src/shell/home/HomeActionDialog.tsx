import { showAddBooking } from '../../contacts/showAddBooking'
import { QELButton } from '../../qel/ui/QELButton'
import { type QELDialog, showQELDialog } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { AppCircleAddButton } from '../../widgets/buttons/AppCircleAddButton'
import { type Form, getHomeActions, type HomeAction } from './getHomeActions'
import styles from './HomeActionDialog.module.css'

/** Offers what the user can add. */
export function showHomeActions(): void {
  showQELDialog((dialog) => <HomeActionDialog dialog={dialog} />, {
    label: 'Add',
    alignment: 'bottom',
    transition: 'BLUR_BACKGROUND',
  })
}

function HomeActionDialog({ dialog }: { dialog: QELDialog }) {
  return (
    <div className={styles.menu}>
      <ul className={styles.actions}>
        {getHomeActions().map((action) => (
          <li key={action.title}>
            <Action action={action} dialog={dialog} />
          </li>
        ))}
      </ul>
      <AppCircleAddButton cancel className={styles.close} onPress={() => dialog.dismiss()} />
    </div>
  )
}

function Action({ action, dialog }: { action: HomeAction; dialog: QELDialog }) {
  const { title, icon: Icon, code, entries } = action
  const content = (
    <>
      <span className={styles.icon}>
        <Icon size={22} />
      </span>
      {title}
    </>
  )
  if (code) {
    return (
      <QELButton className={styles.action} scaleFactor={0.4} onPress={() => processAction(code, dialog)}>
        {content}
      </QELButton>
    )
  }
  return (
    <>
      <p className={styles.action}>{content}</p>
      {entries?.map((entry) => (
        <QELButton
          key={entry.title}
          className={styles.entry}
          scaleFactor={0.4}
          onPress={() => processAction(entry.code, dialog)}
        >
          {entry.title}
        </QELButton>
      ))}
    </>
  )
}

async function processAction(code: Form | 'BOOKING', menu: QELDialog): Promise<void> {
  if (code !== 'BOOKING') return openForm(code, menu)
  const form = await showAddBooking()
  if (!form) return
  menu.dismiss()
  QELNavigator.push(form)
}

/** Dialogs lie over all screens, so the menu goes for the form, and is there again when the user comes back. */
async function openForm(form: Form, menu: QELDialog): Promise<void> {
  const home = QELNavigator.top()
  menu.dismiss()
  QELNavigator.push(form)
  await QELNavigator.top()?.closed
  if (QELNavigator.top() === home) showHomeActions()
}
