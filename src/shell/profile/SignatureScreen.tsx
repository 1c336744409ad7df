import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useState } from 'react'
import { useObjectURL } from '../../qel/media/useObjectURL'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { toast } from '../../widgets/dialogs/toast'
import { carryOut, showRefusal } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { AppSignaturePad } from '../../widgets/pictures/AppSignaturePad'
import { SignatureBean } from './SignatureBean'
import { loadSignature, submitSignature } from './SignatureBloc'
import styles from './SignatureScreen.module.css'

export const SignatureScreen = observer(function SignatureScreen() {
  const [bean] = useState(() => new SignatureBean())
  const { drawing, stored } = bean
  const address = useObjectURL(stored)

  useEffect(() => {
    loadSignature(bean)
  }, [bean])

  const screen = useContext(ScreenContext)
  const hasDrawn = !drawing.isEmpty
  useEffect(() => {
    if (screen) screen.hasUnsaved = hasDrawn // so that it outlives the session
  }, [screen, hasDrawn])

  const confirm = async () => {
    if (drawing.isEmpty && !stored) return toast('Please draw your signature first')
    await finishScreen(() => carryOut(() => submitSignature(bean), showRefusal), 'Signature submitted successfully!')
  }

  return (
    <AppScreen screenCode="AddUpdateSignature" title="Add/Update Signature">
      <main className={layout.page}>
        <h2 className={styles.label}>Add your signature in the box below:</h2>
        <div className={`${layout.card} ${styles.box}`}>
          {stored ? (
            address && <img className={styles.stored} src={address} alt="Your signature" />
          ) : (
            <AppSignaturePad drawing={drawing} />
          )}
        </div>
        <div className={styles.buttons}>
          <AppTextButton scaleFactor={0.4} onPress={() => bean.clear()}>
            Clear
          </AppTextButton>
          <AppRedButton
            className={`${styles.confirm} ${drawing.isEmpty ? styles.idle : ''}`}
            scaleFactor={0.4}
            onPress={confirm}
          >
            Confirm
          </AppRedButton>
        </div>
      </main>
    </AppScreen>
  )
})
