import type { Page } from '@playwright/test'
import { expect, test } from './app'

const FILE = 'tulm.sqlitedb.aes'

test('the older repository rests encrypted, and a damaged file does not keep the user out', async ({ page }) => {
  await page.route('**/dev_config.json', async (route) => {
    const config = await (await route.fetch()).json()
    await route.fulfill({ json: { ...config, dataEncrypt: true } })
  })
  const start = async () => {
    const encrypted = page.waitForEvent('console', (line) => line.text().includes('complete secureCloseFile'))
    await page.goto('/')
    await expect(page.getByRole('button', { name: 'Login' })).toBeVisible()
    await encrypted
    return encryptedFiles(page)
  }

  const first = await start()
  expect(first).toEqual({ [FILE]: expect.stringMatching(/^AES/) })
  const second = await start()
  expect(Object.keys(second)).toEqual([FILE])
  expect(second[FILE]).not.toBe(first[FILE])

  await page.evaluate(async (name) => {
    const file = await (await navigator.storage.getDirectory()).getFileHandle(name)
    const writing = await file.createWritable({ keepExistingData: true })
    await writing.write({ type: 'write', position: 100, data: 'damaged' })
    await writing.close()
  }, FILE)
  const { [FILE]: begun, ...kept } = await start()
  expect(begun).toMatch(/^AES/)
  expect(Object.values(kept)).toEqual([expect.stringContaining('damaged')])
})

function encryptedFiles(page: Page): Promise<Record<string, string>> {
  return page.evaluate(async () => {
    const files: Record<string, string> = {}
    for await (const [name, entry] of await navigator.storage.getDirectory()) {
      if (!name.endsWith('.aes')) continue
      const bytes = await (await (entry as FileSystemFileHandle).getFile()).arrayBuffer()
      files[name] = new TextDecoder('latin1').decode(bytes)
    }
    return files
  })
}
