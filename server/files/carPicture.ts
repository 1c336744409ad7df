import { ownEntry } from '../ownEntry'

/** A car in profile, facing right. It stands on y = 100. */
interface Shape {
  colour: string
  /** Where it begins and ends. */
  span: [number, number]
  body: string
  windows: string[]
  /** The upper end of the line between the doors. */
  door: [number, number]
  /** The middle of each wheel. */
  wheels: [number, number]
  /** The height of the lamps, from the top of the picture. */
  lamps: number
  isHigh?: boolean
  /** What only this car has, drawn over the body. */
  extra?: string
}

const NAVY = '#0b254e'
const GLASS = '#dbe8f3'

/** By the name of the model's file. */
const SHAPES = {
  rentak: {
    colour: '#f2a63b',
    span: [10, 166],
    body: 'M13 88Q10 88 10 84L11 60C12 47 15 40 23 37.5C30 35.5 38 35 48 35H84C100 35 110 42 121 55L146 59.5C159 62 165 67 166 77V84Q166 88 162 88Z',
    windows: ['M20 55C20.5 46 24 41.5 30 40.5Q37 39.5 48 39.5H62V55Z', 'M66 39.5H83C96 39.5 104 45 113 55H66Z'],
    door: [64, 55],
    wheels: [38, 139],
    lamps: 62,
  },
  sanjung: {
    colour: '#2f7fc4',
    span: [8, 178],
    body: 'M11 88Q8 88 8 84L9 64C10 56 14 49 22 43C30 37.5 40 36.5 56 36.5H84C104 36.5 117 43 131 56L157 60C171 62 177 67 178 77V84Q178 88 174 88Z',
    windows: ['M24 56C27 47 37 41 56 41H66V56Z', 'M70 41H84C100 41 111 46 122 56H70Z'],
    door: [68, 56],
    wheels: [41, 148],
    lamps: 63,
  },
  cemara: {
    colour: '#eb1b2f',
    span: [7, 196],
    body: 'M11 88Q7 88 7 83L8 66C8 61 11 58.5 17 58L44 56C56 45 67 38 86 37.5H102C120 37.5 132 44 146 57L174 61C188 63 195 68 196 78V84Q196 88 192 88Z',
    windows: ['M53 56.5C62 47 71 42 86 42H97V56.5Z', 'M101 42C116 42 126 46.5 137 56.5H101Z'],
    door: [99, 57],
    wheels: [46, 157],
    lamps: 64,
  },
  kelana: {
    colour: '#1d9a8a',
    span: [8, 200],
    body: 'M12 88Q8 88 8 84L9 56C10 42 14 34 23 31C31 29 42 28.5 60 28.5H104C128 28.5 144 40 158 55L182 60C194 63 199 68 200 78V84Q200 88 196 88Z',
    windows: [
      'M18 54C18.5 42 22 36 29 34.5Q36 33.5 50 33.5V54Z',
      'M54 33.5H88V54H54Z',
      'M92 33.5H104C123 33.5 136 42 148 54H92Z',
    ],
    door: [90, 54],
    wheels: [44, 162],
    lamps: 62,
  },
  banjaran: {
    colour: '#4b7a52',
    span: [8, 194],
    body: 'M12 84Q8 84 8 80L9 58C10 47 15 38 24 34C31 31.5 40 31 56 31H96C114 31 128 40 141 53L172 56.5C187 58.5 193 63 194 73V80Q194 84 190 84Z',
    windows: ['M20 53C22 44 27 38 36 36.5Q42 35.5 56 35.5H72V53Z', 'M76 35.5H96C110 35.5 121 42 132 53H76Z'],
    door: [74, 53],
    wheels: [43, 155],
    lamps: 60,
    isHigh: true,
    extra: `<path fill="none" stroke="${NAVY}" stroke-width="2" stroke-linecap="round" d="M40 30.5Q44 28 50 28H92Q98 28 102 30"/>`,
  },
  gahara: {
    colour: '#3f4f73',
    span: [7, 212],
    body: 'M11 88Q7 88 7 83L8 67C8 61 12 58 20 56.5C44 51 62 39.5 94 39H106C126 39 139 46 153 57.5L186 61.5C203 63.5 211 69 212 79V84Q212 88 208 88Z',
    windows: ['M50 57C63 49 76 43.5 94 43.5H103V57Z', 'M107 43.5C122 43.5 133 48 145 57H107Z'],
    door: [105, 57],
    wheels: [46, 168],
    lamps: 65,
  },
  damar: {
    colour: '#c65f2c',
    span: [6, 232],
    body: 'M10 84Q6 84 6 80V53H97L100 34Q101 27 108 27H136C153 27 164 39 174 52L206 56C222 58 231 63 232 73V80Q232 84 228 84Z',
    windows: ['M104.5 51L107 34.5Q107.5 31.5 111 31.5H128V51Z', 'M132 31.5H136C149 31.5 157 40 165 51H132Z'],
    door: [130, 51],
    wheels: [49, 184],
    lamps: 60,
    isHigh: true,
    extra: `<path stroke="${NAVY}" stroke-opacity=".25" stroke-width="1.6" d="M97 54V82"/><path fill="${NAVY}" d="M5 50.5H97V54H5Z"/>`,
  },
  kilat: {
    colour: '#54aee0',
    span: [8, 190],
    body: 'M12 86Q8 86 8 82L9 64C9 58 13 53 21 48C34 39 48 33 74 33H92C112 33 126 41 140 55L168 58.5C183 60.5 189 65 190 75V82Q190 86 186 86Z',
    windows: ['M27 55C37 45 51 37.5 74 37.5H80V55Z', 'M84 37.5H92C108 37.5 119 43 131 55H84Z'],
    door: [82, 55],
    wheels: [42, 155],
    lamps: 61,
    extra: `<path fill="${NAVY}" d="M21 48C34 39 48 33 74 33H92C103 33 112 35.5 120 40Q106 35.5 92 35.5H74C52 35.5 38 41 26 50Z"/><path fill="#fff" d="M100 64l-7 9.5h5l-2 7 7.5-9.5h-5z"/>`,
  },
} satisfies Record<string, Shape>

/** Models on the body of another one. */
const TWINS: Record<string, Shape> = {
  selasih: { ...SHAPES.rentak, colour: '#7d5ba6' },
  angsana: { ...SHAPES.kelana, colour: '#c9a227' },
}

/** The picture in the file of that name, or null when no model has it. */
export function carPicture(file: string): string | null {
  const shape = ownEntry<Shape>({ ...SHAPES, ...TWINS }, file.replace(/\.svg$/, ''))
  return shape ? draw(shape) : null
}

function draw({ colour, span: [left, right], body, windows, door, wheels, lamps, isHigh, extra = '' }: Shape): string {
  const radius = isHigh ? 16.5 : 14.5
  const sill = isHigh ? 72 : 77
  const [doorX, doorY] = door
  const middle = (left + right) / 2
  const glass = windows.join('')
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 14 240 94">
<clipPath id="body"><path d="${body}"/></clipPath>
<clipPath id="glass"><path d="${glass}"/></clipPath>
<ellipse cx="120" cy="100" rx="${middle - left + 2}" ry="5" fill="#e3e5ec"/>
<g transform="translate(${120 - middle})">
<path fill="${colour}" d="${body}"/>
<g clip-path="url(#body)">
<path fill="${NAVY}" fill-opacity="${isHigh ? 0.75 : 0.22}" d="M0 ${sill}H240V100H0Z"/>
<path fill="#ffe0ae" d="M${right - 17} ${lamps}h20v7h-12q-6 0-8-7"/>
<path fill="#b80414" stroke="#fff" stroke-opacity=".5" d="M${left - 4} ${lamps}h13q0 7-6 8h-7z"/>
${wheels.map((x) => `<circle cx="${x}" cy="${100 - radius}" r="${radius + 3.5}" fill="${NAVY}"/>`).join('')}
</g>
<path fill="${GLASS}" d="${glass}"/>
<path clip-path="url(#glass)" fill="#fff" fill-opacity=".6" d="M${doorX + 12} 60l20-35h9l-20 35zm-36 0l20-35h5l-20 35z"/>
<g fill="none" stroke="${NAVY}" stroke-linecap="round">
<path stroke-opacity=".25" stroke-width="1.6" d="M${doorX} ${doorY}V${sill + 5}"/>
<path stroke-opacity=".5" stroke-width="2" d="M${doorX + 6} ${doorY + 6}h6"/>
</g>
${extra}
${wheels.map((x) => wheel(x, radius)).join('')}
</g>
</svg>`
}

function wheel(x: number, radius: number): string {
  const rim = radius * 0.6
  const spokes = [0, 36, 72, 108, 144].map((turn) => `<path d="M0 ${-rim}V${rim}" transform="rotate(${turn})"/>`)
  return `<g transform="translate(${x} ${100 - radius})">
<circle r="${radius}" fill="#14223d"/><circle r="${rim}" fill="#d5d8e2"/>
<g stroke="#8b93a8" stroke-width="1.4">${spokes.join('')}</g><circle r="2.4" fill="#14223d"/>
</g>`
}
