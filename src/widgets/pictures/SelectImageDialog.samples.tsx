import { useMemo, useState } from 'react'
import { bytesOfAppImage } from '../../model/AppImageBean'
import { useObjectURL } from '../../qel/media/useObjectURL'
import { AppRedButton } from '../buttons/AppRedButton'
import { showAvatarSelectImage, showSelectImage } from './SelectImageDialog'

export function Document() {
  const [photo, setPhoto] = useState<Uint8Array<ArrayBuffer> | null>(null)
  return (
    <>
      <AppRedButton onPress={async () => setPhoto(await showSelectImage('Add NRIC Card By'))}>Open</AppRedButton>
      <Picture bytes={photo} name="Cropped photo" />
    </>
  )
}

export function ProfilePicture() {
  const [photo, setPhoto] = useState<Uint8Array<ArrayBuffer> | null>(null)
  const open = async () => {
    const image = await showAvatarSelectImage()
    setPhoto(image && bytesOfAppImage(image))
  }
  return (
    <>
      <AppRedButton onPress={open}>Open</AppRedButton>
      <Picture bytes={photo} name="Profile picture" />
    </>
  )
}

function Picture({ bytes, name }: { bytes: Uint8Array<ArrayBuffer> | null; name: string }) {
  const address = useObjectURL(useMemo(() => bytes && new Blob([bytes]), [bytes]))
  return address && <img src={address} alt={name} style={{ display: 'block', maxWidth: '100%', maxHeight: 300 }} />
}
