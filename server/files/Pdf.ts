/** A part of a document: an empty heading continues the one before. */
export interface Section {
  heading: string
  paragraphs: string[]
}

const WIDTH = 595
const HEIGHT = 842
const MARGIN = 56
const TOP = HEIGHT - 100
const BOTTOM = 70

const RED = '0.92 0.11 0.18'
const NAVY = '0.04 0.15 0.31'
const GREY = '0.26 0.26 0.26'

interface Line {
  text: string
  size: number
  font: 'F1' | 'F2'
  colour: string
  /** The room above it. */
  gap: number
}

/** A plain document on A4 pages, in the fonts that every viewer has. */
export function makePdf(title: string, sections: Section[]): Buffer {
  const lines = sections.flatMap(({ heading, paragraphs }) => [
    ...wrap(heading, { size: 14, font: 'F2', colour: NAVY, gap: 18 }),
    ...paragraphs.flatMap((text) => wrap(text, { size: 12, font: 'F1', colour: GREY, gap: 6 })),
  ])
  const pages = paginate(lines)
  const contents = pages.map((page, index) => [
    `${RED} rg 0 ${HEIGHT - 12} ${WIDTH} 12 re f`,
    show({ text: title, size: 21, font: 'F2', colour: NAVY }, HEIGHT - 80),
    ...page,
    show({ text: `Page ${index + 1} of ${pages.length}`, size: 9, font: 'F1', colour: GREY }, 36),
  ])
  return assemble(title, contents)
}

/** A letter takes about half its size in width; capitals more, hence the spare room at the right. */
function wrap(text: string, style: Omit<Line, 'text'>): Line[] {
  const room = Math.floor((WIDTH - 2 * MARGIN) / (style.size * 0.5))
  const rows: string[] = []
  for (const word of text.split(' ')) {
    const row = rows.at(-1)
    if (row !== undefined && row.length + word.length < room) rows[rows.length - 1] = `${row} ${word}`
    else rows.push(word)
  }
  return rows.filter(Boolean).map((row, index) => ({ ...style, text: row, gap: index === 0 ? style.gap : 0 }))
}

function paginate(lines: Line[]): string[][] {
  const pages: string[][] = [[]]
  let y = TOP
  for (const [index, line] of lines.entries()) {
    y -= line.gap + line.size * 1.4
    // A heading goes with the text that it stands above.
    const needed = line.font === 'F2' ? (lines[index + 1]?.size ?? 0) * 3 : 0
    if (y - needed < BOTTOM) {
      pages.push([])
      y = TOP - line.size * 1.4
    }
    pages.at(-1)?.push(show(line, y))
  }
  return pages
}

function show({ text, size, font, colour }: Omit<Line, 'gap'>, y: number): string {
  return `BT /${font} ${size} Tf ${colour} rg ${MARGIN} ${y.toFixed(1)} Td ${textOf(text)} Tj ET`
}

/** Latin letters as the fonts have them; any other would need a font of its own. */
function textOf(text: string): string {
  const latin = text
    .replace(/[‘’]/g, "'")
    .replace(/[“”]/g, '"')
    .replace(/[–—]/g, '-')
    .replace(/[^ -ÿ]/g, '?')
  return `(${latin.replace(/[\\()]/g, '\\$&')})`
}

function assemble(title: string, contents: string[][]): Buffer {
  const pageNumbers = contents.map((_, index) => 6 + index * 2)
  const font = (name: string) => `<</Type/Font/Subtype/Type1/BaseFont/${name}/Encoding/WinAnsiEncoding>>`
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${contents.length}/Kids[${pageNumbers.map((number) => `${number} 0 R`).join(' ')}]>>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    `<</Title${textOf(title)}>>`,
    ...contents.flatMap((content, index) => {
      const stream = content.join('\n')
      const page = `/MediaBox[0 0 ${WIDTH} ${HEIGHT}]/Resources<</Font<</F1 3 0 R/F2 4 0 R>>>>`
      return [
        `<</Type/Page/Parent 2 0 R${page}/Contents ${7 + index * 2} 0 R>>`,
        `<</Length ${stream.length}>>stream\n${stream}\nendstream`,
      ]
    }),
  ]

  // Each text is Latin-1, so that a letter is a byte and the places below are right.
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const start = file.length
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  file += `trailer\n<</Size ${objects.length + 1}/Root 1 0 R/Info 5 0 R>>\nstartxref\n${start}\n%%EOF\n`
  return Buffer.from(file, 'latin1')
}
