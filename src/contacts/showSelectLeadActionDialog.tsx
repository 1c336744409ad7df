import { useState } from 'react'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { QELButton } from '../qel/ui/QELButton'
import { showQELDialogForResult } from '../qel/ui/QELDialog'
import { AppRedButton } from '../widgets/buttons/AppRedButton'
import layout from '../widgets/layout.module.css'
import styles from './showSelectLeadActionDialog.module.css'

type Groups = readonly AppDropdownSelectionBean<readonly AppDropdownSelectionBean[]>[]

/** Lets the user mark one entry out of several groups and save it; null when it was left without one. */
export function showSelectLeadActionDialog(groups: Groups): Promise<AppDropdownSelectionBean | null> {
  return showQELDialogForResult<AppDropdownSelectionBean | null>(
    (close) => <SelectLeadActionDialog groups={groups} onSave={close} />,
    { label: 'Select Action' },
  )
}

interface SelectLeadActionDialogProps {
  readonly groups: Groups
  readonly onSave: (entry: AppDropdownSelectionBean | null) => void
}

function SelectLeadActionDialog({ groups, onSave }: SelectLeadActionDialogProps) {
  const [marked, mark] = useState<AppDropdownSelectionBean | null>(null)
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
      <AppRedButton className={styles.save} onPress={() => onSave(marked)}>
        Save
      </AppRedButton>
    </div>
  )
}
