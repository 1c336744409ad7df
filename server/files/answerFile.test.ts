import { readFile } from 'node:fs/promises'
import { expect, test } from 'vitest'
import { serverForTests } from '../TestClient'
import { makePdf } from './Pdf'

const server = serverForTests()

async function load(address: string) {
  const response = await fetch(new URL(address, server.origin))
  expect(response.status, address).toBe(200)
  return { url: response.url, type: response.headers.get('content-type') ?? '', text: await response.text() }
}

const rows = async (name: string) => (await server.call('GET', `/dev/data/${name}`)).body

test('everything that the configuration and the data name is there', async () => {
  const config: Record<string, string> = JSON.parse(await readFile('public/assets/build/dev_config.json', 'utf8'))
  const pages = Object.entries(config).filter(([key]) => key.endsWith('_url'))
  expect(pages.length).toBeGreaterThan(7)
  const waiting = pages.map(([, address]) => address)

  for (const { image, brochureLink } of await rows('modelGroups')) {
    if (image) waiting.push(`${config.baseURLImage}models/${image}`)
    if (brochureLink) waiting.push(brochureLink)
  }
  for (const { memoId, attachments } of await rows('memos')) {
    for (const file of attachments) waiting.push(`${config.baseUrlAttachment}${memoId}/${encodeURIComponent(file)}`)
  }
  for (const { url } of await rows('users')) if (url) waiting.push(url)

  // A page's own pictures, styles and links have to be there as well.
  const seen = new Set(waiting)
  for (const address of seen) {
    const { url, type, text } = await load(address)
    if (!type.startsWith('text/')) continue
    for (const [, link = ''] of text.matchAll(/(?:src=|href=|url\()"([^"]+)"/g)) {
      const path = new URL(link, url).pathname
      if (path !== '/') seen.add(path)
    }
  }
  expect(seen).toContain('/api/pages/figtree.woff2')
})

test('the pictures of cars last for weeks without a signal', async () => {
  const { headers } = await fetch(`${server.origin}/api/images/models/cemara.svg`)
  const [, seconds] = /^max-age=(\d+)$/.exec(headers.get('Cache-Control') ?? '') ?? []
  expect(Number(seconds) / (24 * 3600)).toBeGreaterThan(14)
})

test('each file has the type by which a browser shows it', async () => {
  expect((await load('/api/images/models/cemara.svg')).type).toBe('image/svg+xml')
  expect((await load('/api/pages/terms.pdf')).type).toBe('application/pdf')
  expect((await load('/api/pages/survey.html')).type).toContain('text/html')
  expect((await load('/api/pages/page.css')).type).toContain('text/css')
})

test.each([
  'pages/none.html',
  'pages/..%2FPdf.ts',
  'pages/constructor',
  'images/models/constructor.svg',
  'attachments/1/a',
])('%s is not there', async (path) => {
  expect((await fetch(`${server.origin}/api/${path}`)).status).toBe(404)
})

test('a document of several pages keeps all its text, and its table tells where each part begins', () => {
  const paragraphs = Array.from({ length: 60 }, (_, index) => `Line ${index} (é) \\ ${'word '.repeat(30)}`)
  const file = makePdf('A & B', [{ heading: 'Long', paragraphs }]).toString('latin1')

  const table = Number(/startxref\n(\d+)\n%%EOF/.exec(file)?.[1])
  const [, count = 0, entries = ''] = /^xref\n0 (\d+)\n([^t]*)/.exec(file.slice(table)) ?? []
  const places = entries.match(/^\d{10} 00000 n $/gm)?.map((entry) => Number(entry.slice(0, 10))) ?? []
  expect(places).toHaveLength(Number(count) - 1)
  for (const [index, place] of places.entries()) expect(file.slice(place)).toMatch(new RegExp(`^${index + 1} 0 obj\n`))

  for (const [, length, stream] of file.matchAll(/<<\/Length (\d+)>>stream\n([\s\S]*?)\nendstream/g)) {
    expect(stream).toHaveLength(Number(length))
  }
  expect(Number(/\/Count (\d+)/.exec(file)?.[1])).toBeGreaterThan(2)
  for (const index of paragraphs.keys()) expect(file).toContain(`(Line ${index} \\(é\\) \\\\ word`)
})
