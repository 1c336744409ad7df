import { expect, test } from 'vitest'
import { printQEL } from './QELPrintFormat'

test.each<[format: string, args: unknown[], text: string]>([
  ['no specifier, 100%', [], 'no specifier, 100%'],
  ['100%% of %s', ['it'], '100% of it'],
  ['%s and %s', ['a', null], 'a and null'],
  ['%2$s %1$s', ['a', 'b'], 'b a'],
  ['%2$s %s %s', ['a', 'b'], 'b a b'],
  ['[%*d|%-*d|%.*f]', [4, 7, 4, 7, 1, 2.25], '[   7|7   |2.3]'],

  ['%-6d|', [42], '42    |'],
  ['%+05d', [42], '+0042'],
  ['% d % d', [42, -42], ' 42 -42'],
  ['%6.3d', [-7], '  -007'],
  ['%x %#X %#x', [255, 255, 0], 'ff 0XFF 0'],
  ['%#08x', [255], '0x0000ff'],
  ['%x', [-1], '1fffffffffffff'],
  ['%o %#o %#.4o %#6.4o', [8, 8, 8, 8], '10 010 0010  00010'],

  ['%5.1f', [-2.25], ' -2.3'],
  ['%f %.0f %.2f', [1, 0.5, 2.675], '1.000000 1 2.68'],
  ['%07.2f %+.1f', [-1.005, 0], '-001.01 +0.0'],
  ['%.1f', [1e21], '1000000000000000000000.0'],
  ['%e %.1e %.0E', [12345.678, 9.99, 0], '1.234568e+04 1.0e+01 0E+00'],
  ['%.2e', [1.5e-10], '1.50e-10'],
  ['%g %g %g %g', [0.0001, 0.00001, 1.5e10, 100], '0.0001 1e-05 1.5e+10 100'],
  ['%#g %.3G %.0g', [1.5, 123456, 7.5], '1.50000 1.23E+05 8'],
  ['%06f %+f %F', [Number.NaN, Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY], '   nan +inf -INF'],

  ['%.3s|%5s|%-5s|%05s|%.9s', ['abcdef', 'ab', 'ab', 'ab', 'ab'], 'abc|   ab|ab   |   ab|ab'],
])('%j with %j gives %j', (format, args, text) => {
  expect(printQEL(format, args)).toBe(text)
})

test.each<[format: string, args: unknown[], message: string]>([
  ['%5%', [], '"%" does not take any flags'],
  ['%k', [1], 'Unknown format type k'],
  ['%S', ['a'], 'Unknown format type S'],
  ['%s %s', ['a'], 'Argument 2 is missing'],
  ['%3$s', ['a'], 'Argument 3 is missing'],
  ['%d', [1.5], 'whole number'],
  ['%d', ['1'], 'whole number'],
  ['%f', ['1'], 'a number'],
])('%j with %j is refused', (format, args, message) => {
  expect(() => printQEL(format, args)).toThrow(message)
})
