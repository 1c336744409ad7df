import { STRING } from '../../../src/qel/core/QELEnt'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { key, table } from '../../../src/qel/database/QELDBEntityMapper'

const DraftEnt = table('Draft', { id: key(STRING), text: STRING })

/** Answers the ids that are stored, or why there are none. */
async function start(): Promise<(string | null)[] | string | null> {
  await QELSharedPref.build()
  const { data, message } = await QELDatabase.build({ databaseName: 'drafts.db', entities: [DraftEnt] })
  const drafts = await data?.getList(DraftEnt, { orderBy: 'id' })
  return drafts?.map(({ id }) => id) ?? message
}

const save = (id: string) => QELDatabase.get('drafts.db').save(DraftEnt, { id, text: `Draft ${id}`.repeat(10_000) })

Object.assign(window, { stored: start(), save })
