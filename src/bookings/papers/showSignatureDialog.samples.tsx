import { useState } from 'react'
import type { AppImageBean } from '../../model/AppImageBean'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { PaperPicture } from './PaperPicture'
import { showSignatureDialog } from './showSignatureDialog'
import { usePaper } from './usePaper'

export function Signature() {
  const [signature, setSignature] = useState<AppImageBean | null>(null)
  const paper = usePaper(signature)
  return (
    <>
      <AppRedButton onPress={async () => setSignature(await showSignatureDialog())}>Sign</AppRedButton>
      {signature && <PaperPicture paper={paper} alt="Signature" fit="contain" />}
    </>
  )
}
