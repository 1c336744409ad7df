import { X } from 'lucide-react'
import { callToNumber, openWeb, sendMessage } from '../../device/Links'
import { QELButton } from '../../qel/ui/QELButton'
import { type QELDialog, showQELDialog } from '../../qel/ui/QELDialog'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import layout from '../../widgets/layout.module.css'
import { fullPhoneNumber } from '../fullPhoneNumber'
import { reach } from '../reach'
import styles from './showMobileNoMoreActionDialog.module.css'

/** The messenger's page that opens a chat; it takes bare digits. */
const CHAT = 'https://wa.me/'

/** Offers to call a customer or to write to them. The number may be written in any way. */
export function showMobileNoMoreActionDialog(mobileNo: string | null | undefined): QELDialog {
  const number = fullPhoneNumber(null, mobileNo)
  return showQELDialog((dialog) => <MobileNoMoreActionDialog number={number} dialog={dialog} />, { label: 'Action' })
}

function MobileNoMoreActionDialog({ number, dialog }: { number: string | null; dialog: QELDialog }) {
  /** When no app can do it, the dialog stays for another way. Without a number the button is faded. */
  const by = (open: (number: string) => Promise<boolean>) => ({
    disabled: !number,
    onPress: () =>
      dialog.hold(async () => {
        if (number && (await reach(open(number)))) dialog.dismiss()
      }),
  })
  return (
    <div className={`${layout.card} ${styles.card}`}>
      <QELButton className={styles.close} aria-label="Close" onPress={() => dialog.dismiss()}>
        <X size={22} />
      </QELButton>
      <h2>Action</h2>
      <p id={dialog.descriptionId}>Which action would you like to carry out?</p>
      <AppRedButton {...by(callToNumber)}>Call</AppRedButton>
      <AppRedButton className={styles.message} {...by(sendMessage)}>
        SMS
      </AppRedButton>
      <AppRedButton className={styles.chat} {...by((full) => openWeb(CHAT + full.replace('+', '')))}>
        Whatsapp
      </AppRedButton>
    </div>
  )
}
