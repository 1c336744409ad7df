import { Camera, Image, Trash2 } from 'lucide-react'
import { type FileSource, pickFile, UnreadableFile } from '../../device/pickFile'
import { type AppImageBean, appImageFromPicture } from '../../model/AppImageBean'
import { CalledOff } from '../../qel/core/CalledOff'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { putInSafety } from '../../qel/ui/putInSafety'
import { toast } from '../dialogs/toast'
import { whileLoading } from '../dialogs/ViewBloc'
import { showChoices } from '../pickers/showChoices'
import { showCropDialog } from './CropDialog'

/** For when the device gives no file. */
export function tellNoFile(error: unknown): void {
  if (error instanceof CalledOff) throw error
  logQEL('SelectImageDialog', `Failed to get a file with error : ${errorText(error)}`)
  toast(error instanceof UnreadableFile ? error.message : 'Please allow permission to proceed.')
}

/** Has a document photographed or chosen, and cut out; null when the user gives up. */
export function showSelectImage(prompt: string): Promise<Uint8Array<ArrayBuffer> | null> {
  return selectImage(prompt, showCropDialog)
}

/** Has a profile picture photographed or chosen; null when the user gives up. With `onRemove` it can also be removed. */
export function showAvatarSelectImage(onRemove?: () => unknown): Promise<AppImageBean | null> {
  return selectImage('Select Photo by:', (photo) => readPicture(photo, `avatar_${photo.name}`), onRemove)
}

/** The picture as it is sent. The user hears of a file that is none, and can choose another one. */
export async function readPicture(photo: File, filename = photo.name): Promise<AppImageBean | null> {
  const picture = await whileLoading(async () =>
    appImageFromPicture(new Uint8Array(await photo.arrayBuffer()), filename),
  )
  if (!picture.success) toast(picture.message ?? '')
  return picture.data
}

/** The dialog stays open until `finish` has made something of a photo. */
function selectImage<T>(
  prompt: string,
  finish: (photo: File) => Promise<T | null>,
  onRemove?: () => unknown,
): Promise<T | null> {
  return showChoices<T>(prompt, (close) => {
    const select = async (source: FileSource) => {
      try {
        await putInSafety()
        const photo = await pickFile(source)
        const result = photo && (await finish(photo))
        if (result) close(result)
      } catch (error) {
        tellNoFile(error)
        close(null)
      }
    }
    const remove = async () => {
      await onRemove?.()
      close(null)
    }
    return [
      { icon: Camera, text: 'Camera', onPress: () => select('camera') },
      { icon: Image, text: 'Gallery', onPress: () => select('gallery') },
      ...(onRemove ? [{ icon: Trash2, text: 'Remove Photo', onPress: remove }] : []),
    ]
  })
}
