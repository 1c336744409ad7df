import { useRef, useState } from 'react'
import { bytesToBase64 } from '../../device/base64'
import { type AppImageBean, AppImageEnt } from '../../model/AppImageBean'
import { showQELDialogForResult } from '../../qel/ui/QELDialog'
import { leadTo } from '../../qel/ui/useKeptFocus'
import { AppCloseButton } from '../../widgets/buttons/AppCloseButton'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppSignaturePad } from '../../widgets/pictures/AppSignaturePad'
import { SignatureDrawing } from '../../widgets/pictures/SignatureDrawing'
import styles from './showSignatureDialog.module.css'

/** Has the customer sign; null when they leave without. */
export function showSignatureDialog(): Promise<AppImageBean | null> {
  return showQELDialogForResult<AppImageBean | null>((close) => <SignatureDialog close={close} />, {
    label: 'Signature',
    alignment: 'bottom',
    transition: 'BOTTOM_TOP',
  })
}

function SignatureDialog({ close }: { close: (signature: AppImageBean | null) => void }) {
  const [drawing] = useState(() => new SignatureDrawing())
  const pad = useRef<HTMLCanvasElement>(null)
  const confirm = async () => {
    if (drawing.isEmpty) return leadTo(pad.current)
    const strokes = await drawing.toStrokes()
    close(AppImageEnt.newInstance({ base64: bytesToBase64(new Uint8Array(await strokes.arrayBuffer())) }))
  }
  return (
    <div className={styles.sheet}>
      <header className={styles.head}>
        <h2>Signature</h2>
        <AppCloseButton onPress={() => close(null)} />
      </header>
      <p className={styles.hint}>Sign your signature here.</p>
      <AppSignaturePad ref={pad} drawing={drawing} />
      <div className={styles.foot}>
        <AppRedButton onPress={confirm}>Confirm</AppRedButton>
      </div>
    </div>
  )
}
