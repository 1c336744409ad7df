import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { colorProperty } from '../qel/theme/colorProperty'
import { color, colorNames } from './color'

test('every colour and measure that a style names is there', () => {
  const { colorCodes } = JSON.parse(readFileSync('public/assets/style/theme.json', 'utf8'))
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((name) => /\.(css|tsx?)$/.test(name))
  const texts = [...files.map((name) => readFileSync(join('src', name), 'utf8')), ...colorNames.map(color)].join('\n')
  const find = (pattern: RegExp) => Array.from(texts.matchAll(pattern), ([, name]) => name)

  const known = new Set([...Object.keys(colorCodes).map(colorProperty), ...find(/(--[\w-]+)(?:: |': |', )/g)])
  expect(find(/var\((--[\w-]+)\)/g).filter((name) => !known.has(name))).toEqual([])
})
