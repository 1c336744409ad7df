import { useState } from 'react'
import { type AppImageBean, AppImageEnt } from '../../model/AppImageBean'
import { AppAttachmentField } from './AppAttachmentField'

export function Empty() {
  const [attachment, setAttachment] = useState<AppImageBean | null>(null)
  return (
    <>
      <AppAttachmentField value={attachment} onChange={setAttachment} endings={['.png', '.jpeg', '.jpg', '.pdf']} />
      {attachment?.filename?.endsWith('.png') && (
        <img src={`data:image/png;base64,${attachment.base64}`} alt="Attachment" style={{ maxWidth: '100%' }} />
      )}
    </>
  )
}

export function Filled() {
  const [attachment, setAttachment] = useState<AppImageBean | null>(
    AppImageEnt.newInstance({ base64: '', filename: 'Insurance cover note.pdf' }),
  )
  return <AppAttachmentField value={attachment} onChange={setAttachment} />
}

export function LongName() {
  const filename = `Vehicle_Registration_Card_and_${'Ownership_'.repeat(6)}Claim_2027.pdf`
  return <AppAttachmentField value={AppImageEnt.newInstance({ filename })} onChange={() => undefined} />
}

export function Disabled() {
  return <AppAttachmentField disabled value={null} onChange={() => undefined} />
}
