import { beforeEach, expect, test, vi } from 'vitest'
import { pickFile } from './pickFile'

const phone = vi.hoisted(() => ({ takePhoto: vi.fn(), pickImages: vi.fn(), pickFiles: vi.fn() }))
vi.mock('./platform', () => ({ onPhone: true }))
vi.mock('@capacitor/camera', () => ({ Camera: phone }))
vi.mock('@capawesome/capacitor-file-picker', () => ({ FilePicker: phone }))

const stored: Record<string, string> = {
  'http://localhost/_capacitor_file_/cache/photo_7.jpeg': 'photo',
  'http://localhost/_capacitor_content_/media/42': 'picture',
}
beforeEach(() => {
  vi.stubGlobal('fetch', async (path: string) => new Response(stored[path]))
})

test('a photo and a chosen picture come with their names and contents', async () => {
  phone.takePhoto.mockResolvedValue({ webPath: 'http://localhost/_capacitor_file_/cache/photo_7.jpeg' })
  phone.pickImages.mockResolvedValue({
    files: [{ name: 'My car.jpg', webPath: 'http://localhost/_capacitor_content_/media/42' }],
  })
  const [photo, picture] = [await pickFile('camera'), await pickFile('gallery')]
  expect([photo?.name, await photo?.text()]).toEqual(['photo_7.jpeg', 'photo'])
  expect([picture?.name, await picture?.text()]).toEqual(['My car.jpg', 'picture'])
})

test('thinking better of it gives nothing, a refusal is an error', async () => {
  phone.takePhoto.mockRejectedValueOnce(new Error("Couldn't take photo because the process was canceled."))
  phone.pickFiles.mockRejectedValueOnce(new Error('pickFiles canceled.'))
  expect([await pickFile('camera'), await pickFile('files')]).toEqual([null, null])

  phone.takePhoto.mockRejectedValueOnce(new Error("Couldn't access camera. Check your camera permissions."))
  await expect(pickFile('camera')).rejects.toThrow('permissions')
})
