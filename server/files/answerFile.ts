import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { type Answer, refused, SESSION_ENDED } from '../Answer'
import type { Data } from '../Data'
import type { SampleUser } from '../data/users'
import { readParams } from '../Operation'
import { ownEntry } from '../ownEntry'
import { rightsOf } from '../rights'
import { brochure } from './brochure'
import { carPicture } from './carPicture'
import { DOCUMENTS } from './documents'
import { makePdf } from './Pdf'

interface Route {
  /** Relative to /api/. A segment such as ":id" stands for any text. */
  path: string
  /** Null when there is no such file. */
  answer: (params: Record<string, string>, data: Data, user: SampleUser | undefined) => Answer | null
}

/** What the configuration names beside the two APIs. All is open, but for the papers of customers. */
const ROUTES: Route[] = [
  {
    path: 'images/models/:file',
    answer: ({ file = '' }) => svg(carPicture(file)),
  },
  {
    path: 'images/bookings/:bookingId/:file',
    answer({ bookingId, file = '' }, data, user) {
      if (!user) return refused(SESSION_ENDED, 403)
      const booking = data.bookings.find(bookingId)
      // Not 404, which says that there is no such picture.
      if (!booking || !rightsOf(user, data).isSeen(booking)) return refused('You may not see this booking', 403)
      const found = data.bookingPictures.find(`${bookingId} ${file.replace(/\.png$/, '')}`)
      return found ? fileAnswer('image/png', Buffer.from(found.picture, 'base64')) : null
    },
  },
  {
    path: 'pages/brochures/:file',
    answer: ({ file = '' }) => html(brochure(file)),
  },
  {
    path: 'pages/:file',
    answer: ({ file = '' }) => {
      const document = ownEntry(DOCUMENTS, file.replace(/\.pdf$/, ''))
      return document ? pdf(makePdf(document.title, document.sections)) : page(file)
    },
  },
  {
    path: 'attachments/:memoId/:file',
    answer: ({ memoId, file = '' }, { memos }) => {
      const memo = memos.find(memoId)
      if (!memo?.attachments?.includes(file)) return null
      const paragraphs = (memo.content ?? '').split(/<\/?(?:p|ul|li)>/).map((text) => text.replace(/<[^>]*>/g, ''))
      return pdf(makePdf(file.replace(/\.pdf$/, ''), [{ heading: memo.title ?? '', paragraphs }]))
    },
  },
]

/** The file at an address relative to /api/, or null when there is none. */
export function answerFile(data: Data, address: string, user?: SampleUser): Answer | null {
  for (const { path, answer } of ROUTES) {
    const params = readParams(path, address)
    if (params) return answer(params, data, user)
  }
  return null
}

const TYPES: Record<string, string> = { html: 'text/html; charset=utf-8', css: 'text/css; charset=utf-8' }
const FONT = '../../node_modules/@fontsource-variable/figtree/files/figtree-latin-wght-normal.woff2'

function page(file: string): Answer | null {
  // The app shows pages without an origin, and fonts are handed to other origins only where they say so.
  const toAll = { 'Access-Control-Allow-Origin': '*' }
  if (file === 'figtree.woff2') return fileAnswer('font/woff2', readFileSync(join(import.meta.dirname, FONT)), toAll)

  const type = ownEntry(TYPES, /^[\w-]+\.(\w+)$/.exec(file)?.[1] ?? '')
  const path = join(import.meta.dirname, 'pages', file)
  return type && existsSync(path) ? fileAnswer(type, readFileSync(path)) : null
}

const html = (text: string | null) => (text === null ? null : fileAnswer('text/html; charset=utf-8', text))
const pdf = (bytes: Buffer) => fileAnswer('application/pdf', bytes)
/** Phones show the cars also where they have no signal, for as long as they may keep the pictures. */
const svg = (text: string | null) =>
  text === null ? null : fileAnswer('image/svg+xml', text, { 'Cache-Control': `max-age=${4 * 7 * 24 * 3600}` })

function fileAnswer(type: string, body: string | Buffer, headers: Record<string, string> = {}): Answer {
  return { status: 200, headers: { 'Content-Type': type, ...headers }, body }
}
