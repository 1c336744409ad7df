import { beforeEach, expect, test, vi } from 'vitest'
import { pickFile } from './pickFile'

const phone = vi.hoisted(() => ({ takePhoto: vi.fn(), pickImages: vi.fn(), pickFiles: vi.fn(), deleteFile: vi.fn() }))
vi.mock('./platform', () => ({ onPhone: true }))
vi.mock('@capacitor/camera', () => ({ Camera: phone }))
vi.mock('@capacitor/filesystem', () => ({ Filesystem: phone }))
vi.mock('@capawesome/capacitor-file-picker', () => ({ FilePicker: phone }))

const PHOTO = 'http://localhost/_capacitor_file_/cache/photo_7.jpeg'
let stored: Record<string, string>
beforeEach(() => {
  stored = { [PHOTO]: 'photo', 'http://localhost/_capacitor_content_/media/42': 'picture' }
  phone.deleteFile.mockReset().mockImplementation(async () => void delete stored[PHOTO])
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

test.each([
  ['Android', '/data/cache/photo_7.jpeg', 'file:///data/cache/photo_7.jpeg'],
  ['an iPhone', 'file:///tmp/photo_7.jpeg', 'file:///tmp/photo_7.jpeg'],
])("on %s only the camera's own file is removed, once it is read", async (_, uri, path) => {
  phone.takePhoto.mockResolvedValue({ webPath: PHOTO, uri })
  phone.pickImages.mockResolvedValue({
    files: [{ name: 'My car.jpg', path: uri, webPath: 'http://localhost/_capacitor_content_/media/42' }],
  })
  expect(await (await pickFile('gallery'))?.text()).toBe('picture')
  expect(phone.deleteFile).not.toHaveBeenCalled()
  expect(await (await pickFile('camera'))?.text()).toBe('photo')
  expect(phone.deleteFile.mock.calls).toEqual([[{ path }]])

  phone.deleteFile.mockRejectedValue(new Error('no such file'))
  stored[PHOTO] = 'photo'
  expect(await (await pickFile('camera'))?.text()).toBe('photo')
})

test('thinking better of it gives nothing, a refusal is an error', async () => {
  phone.takePhoto.mockRejectedValueOnce(new Error("Couldn't take photo because the process was canceled."))
  phone.pickFiles.mockRejectedValueOnce(new Error('pickFiles canceled.'))
  expect([await pickFile('camera'), await pickFile('files')]).toEqual([null, null])

  phone.takePhoto.mockRejectedValueOnce(new Error("Couldn't access camera. Check your camera permissions."))
  await expect(pickFile('camera')).rejects.toThrow('permissions')
})
