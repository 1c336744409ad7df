import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { askServer, getChangesUpTo, overlapping } from './askServer'
import { currentConversation } from './conversation'
import { type AnyGroup, type SyncOptions, tablesOf } from './SyncGroup'
import { type Answers, findBroken, newestOf, storeAnswers } from './storeAnswers'
import { wasFilled } from './wasFilled'

/** Brings the user's own rows: what has changed or, the first time and with `clear`, everything. */
export async function bringRows(group: AnyGroup, clear = false): Promise<DataResult> {
  await currentConversation().ready
  const tables = tablesOf(group)
  if (group.isAlwaysFull) return askUntilNewest(group, () => null)
  if (clear || !wasFilled(...tables)) return bringAllInTurn(group)
  return getChangesUpTo(tables) ? bringChanges(group) : bringAll(group)
}

/** Brings a colleague's rows, beside the user's own. */
export function bringGuests(group: AnyGroup, options: SyncOptions): Promise<DataResult> {
  return askUntilNewest(group, () => null, options)
}

function bringChanges(group: AnyGroup): Promise<DataResult> {
  return askUntilNewest(group, () => {
    const reached = getChangesUpTo(tablesOf(group))
    return reached && overlapping(reached)
  })
}

/** What others have overtaken is asked for again. */
async function askUntilNewest(group: AnyGroup, since: () => string | null, options: SyncOptions = {}) {
  const conversation = currentConversation()
  let result: DataResult | null = null
  while (!result) result = await store(group, [await askServer(conversation, group, since(), options)])
  return result
}

/** What others have overtaken is completed with all that has changed meanwhile, before anybody sees it. */
async function bringAll(group: AnyGroup): Promise<DataResult> {
  const conversation = currentConversation()
  const all = await askServer(conversation, group, null, {})
  const askForChanges = () => askServer(conversation, group, overlapping(all.changesUpTo), {})
  let result = await store(group, [all])
  while (!result) {
    const changes = await askForChanges()
    // All others need not come again because one short answer got lost.
    result = await store(group, [all, changes.result.success ? changes : await askForChanges()])
  }
  return result
}

/**
 * Until a table was loaded once, every question would load all of it. So it waits for the load that is under way, and then
 * asks for changes alone. When that has failed, the first of those who wait loads for the others, and they fail with it: on a
 * dead line each load takes a minute.
 */
async function bringAllInTurn(group: AnyGroup): Promise<DataResult> {
  const { tables, texts } = group
  const conversation = currentConversation()
  const { fullLoads } = conversation
  let failures = 0
  for (let load = fullLoads.get(tables); load; load = fullLoads.get(tables)) {
    const result = await load
    if (conversation.isOver) return failed(texts.failed)
    if (result.success) return bringRows(group)
    if (++failures === 2) return result
  }
  const load = bringAll(group).finally(() => fullLoads.delete(tables))
  fullLoads.set(tables, load)
  return load
}

/** Tells how it went; nothing when others have overtaken the answers. */
async function store(group: AnyGroup, answers: Answers): Promise<DataResult | null> {
  const { success, message } = newestOf(answers).result
  if (!success) return failed(message)
  const outcome = answers[0].result.data ? await storeAnswers(group, answers) : 'STORED'
  if (outcome === 'OVERTAKEN') return null
  const isWhole = outcome === 'STORED' && findBroken(answers).length === 0
  return isWhole ? succeeded(null, messageFor(group, answers)) : failed(group.texts.failed)
}

/** What the caller is told of a success. */
export function messageFor({ texts }: AnyGroup, answers: Answers): string | null {
  const hasRows = answers.some(({ lists }) => lists.some(({ records }) => records.length > 0))
  return (hasRows ? texts.done : (texts.none ?? texts.done)) ?? newestOf(answers).result.message
}
