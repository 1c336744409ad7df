import { expect, test } from 'vitest'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import { ServerListBloc } from './ServerListBloc'

type Letter = QELListBean
const letters = (text: string) => succeeded([...text].map((kind) => ({ kind }) as Letter))

/** A list of small letters, whose loads the test answers in any order. */
function createList() {
  const answers: ((result: DataResult<Letter[]>) => void)[] = []
  const list = new ServerListBloc<Letter>({
    load: () => new Promise((resolve) => answers.push(resolve)),
    choose: (rows) => rows.filter(({ kind }) => kind === kind.toLowerCase()),
  })
  const shown = () => list.items.map(({ kind }) => kind).join('')
  return { list, answers, shown }
}

test('a late answer to an earlier load changes nothing', async () => {
  const { list, answers, shown } = createList()
  const loads = [list.reload(), list.askAgain()]
  answers[1]?.(letters('aBc'))
  await loads[1]
  answers[0]?.(letters('xyz'))
  await loads[0]
  list.chooseAgain()
  expect(shown()).toBe('ac')
})

test('a failed load tells why, and leaves the rows', async () => {
  const { list, answers, shown } = createList()
  const answer = async (load: Promise<boolean>, result: DataResult<Letter[]>) => {
    answers.pop()?.(result)
    return [await load, list.failure, shown()]
  }
  expect(await answer(list.reload(), failed('No connection'))).toEqual([false, 'No connection', ''])
  expect(await answer(list.reload(), letters('ab'))).toEqual([true, null, 'ab'])
  expect(await answer(list.refresh(), failed(null))).toEqual([false, 'Please try again', 'ab'])
})
