const SPECIFIER = /%(?:(\d+)\$)?([+\-# 0]*)(\*|\d+)?(?:\.(\*|\d+))?([a-z%])/gi

interface Options {
  readonly flags: string
  /** Width and precision are -1 when the specifier names none. */
  readonly width: number
  readonly precision: number
}

type Conversion = (value: unknown, options: Options) => string

const CONVERSIONS: Readonly<Record<string, Conversion>> = {
  d: decimal,
  i: decimal,
  x: (value, options) => unsigned(value, options, 16, '0x'),
  o: (value, options) => unsigned(value, options, 8, '0'),
  e: (value, options) => real(value, options, (number, decimals) => exponential(number, decimals)),
  f: (value, options) => real(value, options, (number, decimals) => fixed(number, decimals)),
  g: (value, options) => real(value, options, general),
  s: (value, { precision, ...options }) => {
    const text = `${value ?? null}`
    return pad('', precision < 0 ? text : text.slice(0, precision), options, ' ')
  },
}

/** Formats a text with printf-style specifiers, such as `%5.1f` or `%2$s`. */
export function printQEL(format: string, args: readonly unknown[] = []): string {
  if (!Array.isArray(args)) throw new Error('Expecting list as second argument')
  let next = 0
  const argument = (index = next++): unknown => {
    if (!(index in args)) throw new Error(`Argument ${index + 1} is missing`)
    return args[index]
  }
  const size = (text?: string) => (text === '*' ? whole(argument()) : Number(text ?? -1))

  return format.replace(SPECIFIER, (specifier, position, flags, width, precision, letter: string) => {
    if (letter === '%') {
      if (specifier !== '%%') throw new Error('"%" does not take any flags')
      return '%'
    }
    const type = letter.toLowerCase()
    const convert = letter === 'S' ? undefined : CONVERSIONS[type]
    if (!convert) throw new Error(`Unknown format type ${letter}`)
    const options = { flags, width: size(width), precision: size(precision) }
    const text = convert(argument(position && position - 1), options)
    return letter === type ? text : text.toUpperCase()
  })
}

function whole(value: unknown): number {
  if (!Number.isSafeInteger(value)) throw new Error('Expecting a whole number')
  return value as number
}

function sign(number: number, flags: string): string {
  return number < 0 ? '-' : flags.includes('+') ? '+' : flags.includes(' ') ? ' ' : ''
}

function pad(
  prefix: string,
  digits: string,
  { flags, width }: Pick<Options, 'flags' | 'width'>,
  filler = flags.includes('0') ? '0' : ' ',
): string {
  if (flags.includes('-')) return (prefix + digits).padEnd(width)
  return filler === '0' ? prefix + digits.padStart(width - prefix.length, '0') : (prefix + digits).padStart(width)
}

function decimal(value: unknown, options: Options): string {
  const number = whole(value)
  return pad(sign(number, options.flags), `${Math.abs(number)}`.padStart(options.precision, '0'), options)
}

function unsigned(value: unknown, options: Options, radix: number, mark: string): string {
  const number = whole(value)
  const { flags, width, precision } = options
  const prefix = flags.includes('#') && number !== 0 ? mark : ''
  // A negative number shows as its two's complement in the 53 bits that whole numbers have.
  const digits = (number < 0 ? number + 2 ** 53 : number).toString(radix)
  // The 0 that marks an octal number is one of its digits, unless a width asks for more.
  const counted = radix === 8 && width <= precision ? prefix.length : 0
  return pad(prefix, digits.padStart(precision - counted, '0'), options)
}

function real(
  value: unknown,
  options: Options,
  notation: (number: number, precision: number, flags: string) => string,
): string {
  if (typeof value !== 'number') throw new Error('Expecting a number')
  const { flags, precision } = options
  if (Number.isNaN(value)) return pad('', 'nan', options, ' ')
  if (!Number.isFinite(value)) return pad(sign(value, flags), 'inf', options, ' ')
  return pad(sign(value, flags), notation(Math.abs(value), precision < 0 ? 6 : precision, flags), options)
}

/**
 * Rounds the digits as they are written, halves up: 2.675 becomes 2.68, although the number itself is a little less.
 * Zeros after `least` decimals are dropped.
 */
function fixed(number: number | string, decimals: number, least = decimals): string {
  const format = new Intl.NumberFormat('en-US', {
    minimumFractionDigits: least,
    maximumFractionDigits: decimals,
    useGrouping: false,
  })
  return format.format(`${number}` as `${number}`)
}

function exponential(number: number, decimals: number, least = decimals): string {
  const parts = number.toExponential().split('e')
  let exponent = Number(parts[1])
  let mantissa = fixed(`${parts[0]}`, decimals, least)
  // Rounding may carry past the first digit: 9.99 becomes 10.0.
  if (mantissa.startsWith('10')) {
    mantissa = fixed(1, decimals, least)
    exponent++
  }
  return `${mantissa}e${exponent < 0 ? '-' : '+'}${`${Math.abs(exponent)}`.padStart(2, '0')}`
}

function general(number: number, precision: number, flags: string): string {
  const digits = precision || 1
  const exponent = Number(number.toExponential().split('e')[1])
  const inExponential = exponent < -4 || exponent >= digits
  const decimals = digits - 1 - (inExponential ? 0 : exponent)
  return (inExponential ? exponential : fixed)(number, decimals, flags.includes('#') ? decimals : 0)
}
