import { useState } from 'react'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { QELButton } from '../qel/ui/QELButton'
import { type QELDialog, showQELDialog } from '../qel/ui/QELDialog'
import { AppSpokenCloseButton } from '../widgets/buttons/AppCloseButton'
import { AppRedButton } from '../widgets/buttons/AppRedButton'
import layout from '../widgets/layout.module.css'
import styles from './showSelectLeadActionDialog.module.css'

type Groups = readonly AppDropdownSelectionBean<readonly AppDropdownSelectionBean[]>[]

/** Answers whether it has worked. */
type Save = (entry: AppDropdownSelectionBean) => Promise<boolean>

/** Lets the user mark one entry out of several groups and save it. When that fails, the dialog stays for another try. */
export async function showSelectLeadActionDialog(groups: Groups, save: Save): Promise<void> {
  const content = (dialog: QELDialog) => <SelectLeadActionDialog groups={groups} save={save} dialog={dialog} />
  await showQELDialog(content, { label: 'Select Action' }).closed
}

interface SelectLeadActionDialogProps {
  readonly groups: Groups
  readonly save: Save
  readonly dialog: QELDialog
}

function SelectLeadActionDialog({ groups, save, dialog }: SelectLeadActionDialogProps) {
  const [marked, mark] = useState<AppDropdownSelectionBean | null>(null)
  const saveMarked = () =>
    dialog.hold(async () => {
      if (!marked || (await save(marked))) dialog.dismiss()
    })
  return (
    <div className={`${layout.card} ${styles.card}`}>
      <h2 className={styles.title}>Select Action</h2>
      {groups.map(({ title, payload }) => (
        <fieldset key={title} className={styles.group} aria-label={title}>
          <p className={styles.heading}>{title}</p>
          {payload?.map((entry) => (
            <QELButton
              key={entry.value}
              className={styles.outcome}
              aria-pressed={entry.equals(marked)}
              onPress={() => mark(entry)}
            >
              {entry.title}
            </QELButton>
          ))}
        </fieldset>
      ))}
      <AppRedButton className={styles.save} onPress={saveMarked}>
        Save
      </AppRedButton>
      <AppSpokenCloseButton dialog={dialog} />
    </div>
  )
}
