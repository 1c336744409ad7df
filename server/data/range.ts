/** The maker's range. Vehicles, prices, specifications and pictures all follow from it. */
export interface Model {
  id: string
  name: string
  body: string
  seats: number
  /** Length, width, height and wheelbase in millimetres. */
  size: [number, number, number, number]
  boot: number
  /** What the office has not entered. */
  lacks?: 'picture' | 'brochure' | 'accessories'
  variants: Variant[]
}

export interface Variant {
  code: string
  /** The engine, or the battery, as the name tells it. */
  type: string
  grade: string
  cc: number
  kilowatts: number
  gearbox: Gearbox
  price: number
  /** The dealers that sell it; all when it names none. */
  dealers?: string[]
  /** Left off the pick-lists: no longer built, though cars that were sold still refer to it. */
  isHidden?: boolean
  /** Taken back altogether. */
  isWithdrawn?: boolean
  /** What the office has not entered. */
  lacks?: 'colours' | 'usual price'
}

type Gearbox = '5-speed manual' | 'CVT' | '6-speed automatic' | 'Single speed'

const variant = (
  code: string,
  name: string,
  cc: number,
  kilowatts: number,
  gearbox: Gearbox,
  price: number,
  more: Partial<Variant> = {},
): Variant => {
  const [type = '', ...grade] = name.split(' ')
  return { code, type, grade: grade.join(' '), cc, kilowatts, gearbox, price, ...more }
}

export const RANGE: Model[] = [
  {
    id: '11',
    name: 'Rentak',
    body: 'City Car',
    seats: 4,
    size: [3680, 1640, 1515, 2425],
    boot: 235,
    variants: [
      variant('RT10E', '1.0 E', 998, 50, '5-speed manual', 36800),
      variant('RT10G', '1.0 G', 998, 50, 'CVT', 41800),
      variant('RT10AV', '1.0 AV', 998, 50, 'CVT', 46800),
    ],
  },
  {
    id: '12',
    name: 'Sanjung',
    body: 'Hatchback',
    seats: 5,
    size: [3985, 1725, 1500, 2525],
    boot: 290,
    variants: [
      variant('SJ13E', '1.3 E', 1329, 70, '5-speed manual', 44900),
      variant('SJ13G', '1.3 G', 1329, 70, 'CVT', 49900),
      variant('SJ15H', '1.5 H', 1496, 78, 'CVT', 56900),
      variant('SJ13S', '1.3 S', 1329, 70, 'CVT', 47900, { isHidden: true }),
    ],
  },
  {
    id: '13',
    name: 'Cemara',
    body: 'Sedan',
    seats: 5,
    size: [4390, 1740, 1480, 2595],
    boot: 475,
    variants: [
      variant('CM13G', '1.3 G', 1329, 70, 'CVT', 52800),
      variant('CM15H', '1.5 H', 1496, 80, 'CVT', 59800),
      variant('CM15AV', '1.5 AV', 1496, 80, 'CVT', 66800),
      variant('CM16V', '1.6 V', 1597, 82, 'CVT', 64800, { isWithdrawn: true }),
    ],
  },
  {
    id: '14',
    name: 'Kelana',
    body: 'MPV',
    seats: 7,
    size: [4480, 1735, 1680, 2745],
    boot: 210,
    variants: [variant('KL15G', '1.5 G', 1496, 78, 'CVT', 68800), variant('KL15AV', '1.5 AV', 1496, 78, 'CVT', 76800)],
  },
  {
    id: '15',
    name: 'Banjaran',
    body: 'SUV',
    seats: 5,
    size: [4330, 1800, 1640, 2610],
    boot: 420,
    variants: [
      variant('BJ15X', '1.5 X', 1499, 110, '6-speed automatic', 92800),
      variant('BJ15AX', '1.5 AX', 1499, 130, '6-speed automatic', 108800),
      variant('BJ18AX', '1.8 AX', 1799, 135, '6-speed automatic', 122800, { dealers: ['KT01', 'HQ08'] }),
    ],
  },
  {
    id: '16',
    name: 'Gahara',
    body: 'Fastback',
    seats: 5,
    size: [4760, 1840, 1445, 2800],
    boot: 510,
    variants: [
      variant('GH18T', '1.8 T', 1799, 135, '6-speed automatic', 118800),
      variant('GH20T', '2.0 T', 1984, 162, '6-speed automatic', 139800),
    ],
  },
  {
    id: '17',
    name: 'Damar',
    body: 'Pickup',
    seats: 5,
    size: [5280, 1860, 1810, 3130],
    boot: 1000,
    variants: [
      variant('DM24M', '2.4 M', 2393, 110, '5-speed manual', 98800),
      variant('DM24A', '2.4 A', 2393, 120, '6-speed automatic', 112800, { dealers: ['BS02', 'HQ08'] }),
    ],
  },
  {
    id: '18',
    name: 'Kilat',
    body: 'Crossover',
    seats: 5,
    size: [4260, 1810, 1570, 2700],
    boot: 370,
    variants: [
      variant('KE45', 'E45 Prime', 0, 110, 'Single speed', 109800),
      variant('KE60', 'E60 Premium', 0, 160, 'Single speed', 129800),
    ],
  },
  {
    id: '19',
    name: 'Selasih',
    body: 'City Car',
    seats: 4,
    size: [3710, 1640, 1530, 2425],
    boot: 240,
    lacks: 'brochure',
    variants: [
      variant('SL10E', '1.0 E', 998, 50, '5-speed manual', 38800),
      variant('SL10G', '1.0 G', 998, 50, 'CVT', 43800, { lacks: 'colours' }),
    ],
  },
  {
    id: '20',
    name: 'Angsana',
    body: 'MPV',
    seats: 7,
    size: [4620, 1760, 1695, 2780],
    boot: 230,
    lacks: 'accessories',
    variants: [
      variant('AG15G', '1.5 G', 1496, 78, 'CVT', 72800),
      variant('AG15H', '1.5 H', 1496, 78, 'CVT', 70800, { lacks: 'usual price' }),
    ],
  },
  {
    id: '21',
    name: 'Meranti',
    body: 'Sedan',
    seats: 5,
    size: [4620, 1775, 1470, 2700],
    boot: 490,
    lacks: 'picture',
    variants: [variant('MR18H', '1.8 H', 1799, 102, 'CVT', 88800)],
  },
]

/** The cars that customers buy. Models that the office is not done with are too new for that. */
export const OFFERED = RANGE.filter(({ lacks }) => !lacks).flatMap((model) =>
  model.variants.filter(isOffered).map((variant) => ({ model, variant })),
)

/** Cars that customers were offered before they went. One was taken back altogether. */
export const GONE = RANGE.flatMap((model) =>
  model.variants.filter((variant) => !isOffered(variant)).map((variant) => ({ model, variant })),
)
export const WITHDRAWN = GONE.find(({ variant }) => variant.isWithdrawn)

export function isOffered({ isHidden, isWithdrawn }: Variant): boolean {
  return !isHidden && !isWithdrawn
}

export const isElectric = ({ cc }: Variant) => cc === 0

/** A variant as people call it, such as "Cemara 1.5 AV". */
export const nameOf = (model: Model, { type, grade }: Variant) => `${model.name} ${type} ${grade}`

/** The name of a model's files, such as its picture. */
export const fileOf = (model: Model) => model.name.toLowerCase()
