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
