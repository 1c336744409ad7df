import { FileText, Image } from 'lucide-react'
import { bytesToBase64 } from '../../device/base64'
import { type FileSource, pickFile } from '../../device/pickFile'
import { type AppImageBean, AppImageEnt } from '../../model/AppImageBean'
import { showChoices } from '../pickers/showChoices'
import { readPicture, tellNoFile } from './SelectImageDialog'

/** Has a photo, which is made smaller, or any file as it is chosen; null when the user gives up. */
export function showUploadAttachment(): Promise<AppImageBean | null> {
  return showChoices<AppImageBean>('Select attachment by', (close) => {
    const upload = async (source: FileSource, read: (file: File) => Promise<AppImageBean | null>) => {
      try {
        const file = await pickFile(source)
        const attachment = file && (await read(file))
        if (attachment) close(attachment)
      } catch (error) {
        tellNoFile(error)
      }
    }
    return [
      { icon: Image, text: 'Upload Photo', onPress: () => upload('gallery', (photo) => readPicture(photo)) },
      { icon: FileText, text: 'Upload Document', onPress: () => upload('files', readDocument) },
    ]
  })
}

async function readDocument(file: File): Promise<AppImageBean> {
  const base64 = bytesToBase64(new Uint8Array(await file.arrayBuffer()))
  return AppImageEnt.newInstance({ base64, filename: file.name })
}
