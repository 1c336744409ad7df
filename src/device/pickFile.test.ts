import { beforeEach, expect, test, vi } from 'vitest'
import { pickFile, removeLostPhotos, UnreadableFile } from './pickFile'

const phone = vi.hoisted(() => ({
  platformName: '',
  takePhoto: vi.fn(),
  getPhoto: vi.fn(),
  pickImages: vi.fn(),
  pickFiles: vi.fn(),
  deleteFile: vi.fn(),
  readdir: vi.fn(),
}))
vi.mock('./platform', () => ({
  onPhone: true,
  get platformName() {
    return phone.platformName
  },
}))
vi.mock('@capacitor/camera', async (original) => ({ ...(await original<object>()), Camera: phone }))
vi.mock('@capacitor/filesystem', () => ({ Directory: { Cache: 'CACHE' }, Filesystem: phone }))
vi.mock('@capawesome/capacitor-file-picker', () => ({ FilePicker: phone }))

const FILES = 'http://localhost/_capacitor_file_'
const PHOTO = '/cache/photo_7.jpeg'
const COPY = '/cache/7/My%20car.jpg'
let stored: Record<string, string>
beforeEach(() => {
  stored = { [FILES + PHOTO]: 'photo' }
  phone.deleteFile.mockReset().mockImplementation(async ({ path, directory }) => {
    delete stored[directory ? `${FILES}/cache/${path}` : path.replace('file://', FILES)]
  })
  vi.stubGlobal('fetch', async (path: string) => new Response(stored[path]))
})

test.each([
  ['android', PHOTO, '/cache/My car.jpg'],
  ['ios', `file://${PHOTO}`, COPY],
])('on %s a photo and a chosen picture are read, and no copy stays', async (name, uri, copy) => {
  phone.platformName = name
  stored[FILES + copy] = 'picture'
  phone.takePhoto.mockResolvedValue({ webPath: FILES + PHOTO, uri })
  phone.pickImages.mockResolvedValue({
    files: [{ name: 'My car.jpg', path: `file://${copy}`, webPath: FILES + copy }],
  })
  phone.getPhoto.mockResolvedValue({ path: `file://${encodeURI(copy)}`, webPath: FILES + copy })
  const [photo, picture] = [await pickFile('camera'), await pickFile('gallery')]
  expect([photo?.name, await photo?.text()]).toEqual(['photo_7.jpeg', 'photo'])
  expect([picture?.name, await picture?.text()]).toEqual(['My car.jpg', 'picture'])
  expect(stored).toEqual({})
})

test("a document that is chosen on Android is the user's own file, and stays", async () => {
  phone.platformName = 'android'
  const webPath = 'http://localhost/_capacitor_content_/documents/42'
  stored = { [webPath]: 'contract' }
  phone.pickFiles.mockResolvedValueOnce({ files: [{ name: 'Contract.pdf', path: 'content://documents/42', webPath }] })
  expect(await (await pickFile('files'))?.text()).toBe('contract')
  expect(Object.keys(stored)).toEqual([webPath])
})

test.each([
  ['Out of memory', 'too large'],
  ['Unable to process bitmap', 'cannot be read'],
])('a picture that Android cannot read is no question of permission: %s', async (reason, told) => {
  phone.platformName = 'android'
  phone.getPhoto.mockRejectedValueOnce(new Error(reason))
  const refusal = pickFile('gallery')
  await expect(refusal).rejects.toThrow(UnreadableFile)
  await expect(refusal).rejects.toThrow(told)
})

test('what cannot be removed is read all the same', async () => {
  phone.takePhoto.mockResolvedValue({ webPath: FILES + PHOTO, uri: PHOTO })
  phone.deleteFile.mockRejectedValue(new Error('no such file'))
  expect(await (await pickFile('camera'))?.text()).toBe('photo')
})

test('thinking better of it gives nothing, a refusal is an error', async () => {
  phone.takePhoto.mockRejectedValueOnce(new Error("Couldn't take photo because the process was canceled."))
  phone.pickFiles.mockRejectedValueOnce(new Error('pickFiles canceled.'))
  expect([await pickFile('camera'), await pickFile('files')]).toEqual([null, null])

  phone.takePhoto.mockRejectedValueOnce(new Error("Couldn't access camera. Check your camera permissions."))
  await expect(pickFile('camera')).rejects.toThrow('permissions')
})

test('a photo that nobody got is removed from the cache, and nothing else', async () => {
  phone.platformName = 'android'
  const names = ['PIC_20270104_101500.jpg', 'WebView', 'tulm.log', 'photo.JPEG']
  phone.readdir.mockResolvedValue({ files: names.map((name) => ({ name })) })
  await removeLostPhotos()
  expect(phone.readdir.mock.calls).toEqual([[{ directory: 'CACHE', path: '' }]])
  expect(phone.deleteFile.mock.calls.flat()).toEqual([
    { directory: 'CACHE', path: names[0] },
    { directory: 'CACHE', path: names[3] },
  ])
})

test('a lost photo that cannot be removed keeps neither the others nor the app', async () => {
  phone.platformName = 'android'
  phone.readdir.mockResolvedValueOnce({ files: [{ name: 'a.jpg' }, { name: 'b.jpg' }] })
  phone.deleteFile.mockClear().mockRejectedValueOnce(new Error('busy'))
  await removeLostPhotos()
  expect(phone.deleteFile).toHaveBeenCalledTimes(2)
  phone.readdir.mockRejectedValueOnce(new Error('no folder'))
  await removeLostPhotos()
})
