import logo from '../../assets/brand/logo.svg'
import { appConfig } from '../../qel/core/QELGlobalConfig'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import styles from './showAbout.module.css'

/** Tells which version of the app this is. */
export function showAbout(): void {
  showAppConfirmCancelDialog({
    label: 'About',
    message: (
      <>
        <img className={styles.logo} src={logo} alt="Kavro" height={96} />
        {`App Version v${appConfig().releaseVersion}`}
      </>
    ),
    rightButton: 'Close',
  })
}
