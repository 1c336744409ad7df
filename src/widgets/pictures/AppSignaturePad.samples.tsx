import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { useObjectURL } from '../../qel/media/useObjectURL'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppSignaturePad } from './AppSignaturePad'
import { SignatureDrawing } from './SignatureDrawing'

export const Empty = observer(function Empty() {
  const [drawing] = useState(() => new SignatureDrawing())
  const [picture, setPicture] = useState<Blob | null>(null)
  const address = useObjectURL(picture)
  return (
    <>
      <AppSignaturePad drawing={drawing} />
      <AppRedButton disabled={drawing.isEmpty} onPress={async () => setPicture(await drawing.toPicture())}>
        Take
      </AppRedButton>
      {address && <img src={address} alt="Signature" style={{ width: '100%' }} />}
    </>
  )
})
