import { expect, test, vi } from 'vitest'
import type { ListResult } from '../core/DataResult'
import type { QELListBean } from './QELListItemRepository'
import { QELListViewBloc } from './QELListViewBloc'

type Answer = (result: ListResult<QELListBean> | Error) => Promise<void>

/** A list whose loads end when the test says so. */
function createList() {
  const answers: Answer[] = []
  const list = new QELListViewBloc<QELListBean>(
    () =>
      new Promise((resolve, reject) => {
        answers.push(async (result) => {
          if (result instanceof Error) reject(result)
          else resolve(result)
          await new Promise((done) => setTimeout(done))
        })
      }),
  )
  const onLoadComplete = vi.fn()
  list.onLoadComplete = onLoadComplete
  return { list, answers, onLoadComplete, shown: () => list.items.map(({ kind }) => kind) }
}

const records = (...kinds: string[]): ListResult<QELListBean> => ({
  data: kinds.map((kind) => ({ kind }) as QELListBean),
  success: true,
  message: '',
  updateConfigMap: (config) => config.set('size', kinds.length),
})
const refused: ListResult<QELListBean> = { data: [], success: false, message: 'No connection' }

test('of overlapping loads the newest wins, whichever ends first', async () => {
  const { list, answers, onLoadComplete, shown } = createList()
  list.reload()
  list.reload()
  list.reload()
  await answers[1]?.(records('second'))
  expect([shown(), list.running, onLoadComplete.mock.calls.length]).toEqual([[], 'LOADING', 0])
  await answers[2]?.(records('third', 'third'))
  await answers[0]?.(records('first'))
  expect(shown()).toEqual(['third', 'third'])
  expect(list.configMap.get('size')).toBe(2)
  expect(onLoadComplete).toHaveBeenCalledOnce()
})

test.each([
  ['throws', new Error('No table')],
  ['is refused', refused],
])('a load that %s ends, and the rows shown before stay', async (_, failure) => {
  vi.spyOn(console, 'info').mockImplementation(() => {})
  const { list, answers, onLoadComplete, shown } = createList()
  list.reload()
  await answers[0]?.(records('before'))
  for (const load of [() => list.reload(), () => list.refresh()]) {
    const ended = load()
    await answers.at(-1)?.(failure)
    expect(await ended).toBe(false)
    expect([shown(), list.running]).toEqual([['before'], null])
  }
  expect(onLoadComplete).toHaveBeenCalledTimes(3)
})

test('pulling the list down while it loads starts no second load; a reload during a pull does', async () => {
  const { list, answers, shown } = createList()
  list.reload()
  const pulled = list.refresh()
  expect(answers).toHaveLength(1)
  expect(await pulled).toBe(false)
  await answers[0]?.(records('first'))

  list.refresh()
  list.reload()
  await answers[2]?.(records('reloaded'))
  await answers[1]?.(records('pulled'))
  expect(shown()).toEqual(['reloaded'])
})

test('a list that asks again behind what it shows tells no failure, unless somebody waits for it', async () => {
  const { list, answers, shown } = createList()
  list.reload()
  list.askAgain()
  await answers[1]?.(refused)
  expect([list.running, list.failure]).toEqual([null, 'No connection'])
  list.reload()
  await answers[2]?.(records('before'))
  list.askAgain()
  expect(list.running).toBeNull()
  await answers[3]?.(refused)
  expect([shown(), list.failure]).toEqual([['before'], null])
  list.askAgain()
  await answers[4]?.(records('after'))
  expect(shown()).toEqual(['after'])
})
