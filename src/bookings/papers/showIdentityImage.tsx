import { QELButton } from '../../qel/ui/QELButton'
import { showQELDialogForResult } from '../../qel/ui/QELDialog'
import layout from '../../widgets/layout.module.css'
import type { Paper } from './openPaper'
import { PaperPicture } from './PaperPicture'
import styles from './showIdentityImage.module.css'

/** Shows one side of an identity card as large as the screen is wide, until it is tapped. */
export async function showIdentityImage(paper: Paper, name: string): Promise<void> {
  await showQELDialogForResult<null>(
    (close) => (
      <div className={styles.screen}>
        <QELButton className={styles.picture} scaleFactor={0} onPress={() => close(null)}>
          <span className={layout.unseen}>Close </span>
          <PaperPicture paper={paper} alt={name} fit="contain" />
        </QELButton>
      </div>
    ),
    { label: name, alignment: 'fill', dismissible: false },
  )
}
