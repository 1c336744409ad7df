import { useState } from 'react'
import type { AppImageBean } from '../../model/AppImageBean'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { PaperPicture } from './PaperPicture'
import { type IdentityCard, showIdentityCardDialog } from './showIdentityCardDialog'
import { showIdentityImage } from './showIdentityImage'
import { showSignatureDialog } from './showSignatureDialog'
import { usePaper } from './usePaper'

export function Card() {
  const [card, setCard] = useState<IdentityCard>({ front: null, back: null })
  const front = usePaper(card.front)
  return (
    <>
      <AppRedButton onPress={async () => setCard((await showIdentityCardDialog(card)) ?? card)}>Scan</AppRedButton>
      <AppRedButton onPress={() => showIdentityImage(front, 'Front of NRIC Card')}>View</AppRedButton>
    </>
  )
}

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
