import { expect, test } from 'vitest'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { FiguresBloc } from './FiguresBloc'

const [MAY, JUNE] = [['May'], ['June']]

test('the last choice counts, whichever answer comes last', async () => {
  const bloc = new FiguresBloc<number>()
  let answerMay = (_: DataResult<number>) => {}
  const may = bloc.load(MAY, () => new Promise((resolve) => (answerMay = resolve)))
  await bloc.load(JUNE, async () => succeeded(6))
  answerMay(succeeded(5))
  await may
  expect(bloc.figures).toBe(6)
})

test.each([
  ['of the same month', MAY, 5],
  ['of another month', JUNE, null],
])('after a failure only figures %s stay', async (_, chosen, expected) => {
  const bloc = new FiguresBloc<number>()
  await bloc.load(MAY, async () => succeeded(5))
  await bloc.load(chosen, async () => failed('No internet connection found'))
  expect(bloc).toMatchObject({ figures: expected, hasFailed: true })
  await bloc.load(chosen, () => Promise.reject(new Error('broken')))
  expect(bloc).toMatchObject({ figures: expected, hasFailed: true })
  await bloc.load(chosen, async () => succeeded(7))
  expect(bloc).toMatchObject({ figures: 7, hasFailed: false })
})

test('figures are out of date while those of another month are on their way', async () => {
  const bloc = new FiguresBloc<number>()
  await bloc.load(MAY, async () => succeeded(5))
  let answer = (_: DataResult<number>) => {}
  const ask = () => new Promise<DataResult<number>>((resolve) => (answer = resolve))
  bloc.load(MAY, ask)
  expect(bloc.isOutdated).toBe(false)
  const loaded = bloc.load(JUNE, ask)
  expect(bloc).toMatchObject({ figures: 5, isOutdated: true })
  answer(succeeded(6))
  await loaded
  expect(bloc).toMatchObject({ figures: 6, isOutdated: false })
})

test('a failure that nobody waits for is not told, unless the figures are those of another month', async () => {
  const bloc = new FiguresBloc<number>()
  await bloc.load(MAY, async () => succeeded(5))
  await bloc.load(MAY, async () => failed(null), { isSilent: true })
  expect(bloc).toMatchObject({ figures: 5, hasFailed: false })
  await bloc.load(JUNE, async () => failed(null), { isSilent: true })
  expect(bloc).toMatchObject({ figures: null, hasFailed: true })
})
