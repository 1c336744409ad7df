/** One part of a multipart body. The content stays bytes, since a part may be a picture. */
export interface Part {
  name: string | null
  filename: string | null
  contentType: string | null
  content: Buffer
}

const LINE_END = Buffer.from('\r\n')
const HEAD_END = Buffer.from('\r\n\r\n')

/** The parts of a multipart body, or null when it is damaged. */
export function readMultipart(body: Buffer, contentType: string): Part[] | null {
  const boundary = parameter(contentType, 'boundary')
  if (!boundary) return null

  // The line end before a boundary belongs to it; the first boundary lacks one, so it is given one here.
  const bytes = Buffer.concat([LINE_END, body])
  const delimiter = Buffer.from(`\r\n--${boundary}`)
  const parts: Part[] = []
  let at = findDelimiter(bytes, delimiter, 0)
  while (at >= 0) {
    const after = at + delimiter.length
    if (bytes.toString('latin1', after, after + 2) === '--') return parts

    // Searching from the line end of the boundary itself finds the end of an empty head too.
    const lineEnd = bytes.indexOf(LINE_END, after)
    const headEnd = lineEnd < 0 ? -1 : bytes.indexOf(HEAD_END, lineEnd)
    const contentStart = headEnd + HEAD_END.length
    const next = headEnd < 0 ? -1 : findDelimiter(bytes, delimiter, contentStart)
    if (next < 0) return null
    parts.push(toPart(bytes.toString('utf8', lineEnd, headEnd), bytes.subarray(contentStart, next)))
    at = next
  }
  return null
}

/** Finds the delimiter as a whole line: the content may hold a longer text that begins like it. */
function findDelimiter(bytes: Buffer, delimiter: Buffer, from: number): number {
  let at = bytes.indexOf(delimiter, from)
  while (at >= 0) {
    const after = at + delimiter.length
    if (/^(--|[ \t]*\r\n)/.test(bytes.toString('latin1', after, after + 80))) return at
    at = bytes.indexOf(delimiter, at + 1)
  }
  return -1
}

function toPart(head: string, content: Buffer): Part {
  const header = (name: string) => new RegExp(`^${name}:[ \\t]*(.*)$`, 'im').exec(head)?.[1]?.trim() ?? null
  const disposition = header('content-disposition') ?? ''
  return {
    name: parameter(disposition, 'name'),
    filename: parameter(disposition, 'filename'),
    contentType: header('content-type'),
    content,
  }
}

/** A parameter of a header value; browsers write quotes and line ends in names as %22, %0D and %0A. */
function parameter(value: string, name: string): string | null {
  const found = new RegExp(`;[ \\t]*${name}=(?:"([^"]*)"|([^;\\s]*))`, 'i').exec(value)
  const text = found?.[1] ?? found?.[2] ?? null
  return text?.replace(/%(22|0D|0A)/gi, decodeURIComponent) ?? null
}
