import { ChevronRight } from 'lucide-react'
import { useState } from 'react'
import { appConfig } from '../../qel/core/QELGlobalConfig'
import { QELButton } from '../../qel/ui/QELButton'
import { AppIconTile } from '../../widgets/icons/AppIconTile'
import layout from '../../widgets/layout.module.css'
import { getMoreListing } from './MoreActionType'
import styles from './MoreMenu.module.css'

/** Everything that has no tab of its own. */
export function MoreMenu() {
  const [groups] = useState(getMoreListing)
  const { releaseVersion, versionCode } = appConfig()
  return (
    <nav className={styles.menu} aria-label="More">
      {groups.map((entries) => (
        <ul key={entries[0]?.title} className={`${layout.card} ${styles.group}`}>
          {entries.map(({ title, icon, open }) => (
            <li key={title}>
              <QELButton className={styles.entry} onPress={open}>
                <AppIconTile icon={icon} />
                <span className={styles.title}>{title}</span>
                <ChevronRight className={styles.arrow} size={20} />
              </QELButton>
            </li>
          ))}
        </ul>
      ))}
      <p className={styles.version}>{`Release v${releaseVersion}-r${versionCode}`}</p>
    </nav>
  )
}
