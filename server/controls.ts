import type { Answer } from './Answer'
import { type AnswerRule, type AnswerRules, faultOfRule } from './AnswerRules'
import type { Collection } from './Collection'
import type { Data } from './Data'
import { ownEntry } from './ownEntry'
import { faultOfPush, type Push, type PushProvider } from './PushProvider'
import { publishNotice } from './publishNotice'
import type { RequestLog } from './RequestLog'

export interface Server {
  data: Data
  log: RequestLog
  rules: AnswerRules
  pushes: PushProvider
}

type Control = (server: Server, body: string) => Answer

/** How people and tests look into the server and steer it: everything under /dev/. */
const CONTROLS: Record<string, Record<string, Control>> = {
  requests: {
    GET: ({ log }) => ok(log.requests),
    DELETE: ({ log }) => {
      log.clear()
      return done
    },
  },
  reset: {
    POST: ({ data, rules, pushes }) => {
      for (const collection of Object.values(data)) collection.reset()
      rules.clear()
      pushes.clear()
      return done
    },
  },
  push: {
    POST: ({ data, pushes }, body) => {
      const push = parse(body) as Push
      const fault = faultOfPush(data, push)
      if (fault) return problem(400, fault)
      publishNotice(data, push)
      return ok({ success: true, devices: pushes.send(data, push) })
    },
  },
  answers: {
    POST: ({ rules }, body) => {
      const rule = parse(body)
      const fault = faultOfRule(rule)
      if (fault) return problem(400, fault)
      rules.add(rule as AnswerRule)
      return done
    },
  },
  users: {
    GET: ({ data }) =>
      ok(
        data.users.rows.map(({ username, password, profile, about }) => ({
          username,
          password,
          name: profile?.name,
          role: profile?.designation,
          about,
        })),
      ),
  },
}

/** Answers a call of /dev/`path`. */
export function control(server: Server, method: string, path: string, body: string): Answer {
  const collection = /^data\/(.*)$/.exec(path)?.[1]
  const methods = collection === undefined ? ownEntry(CONTROLS, path) : dataControls(server, collection)
  if (!methods) {
    return problem(404, `There is no /dev/${path}; data has the collections ${Object.keys(server.data).join(', ')}`)
  }
  const run = ownEntry(methods, method)
  return run ? run(server, body) : problem(405, `/dev/${path} takes only ${Object.keys(methods).join(' and ')}`)
}

function dataControls({ data }: Server, name: string): Record<string, Control> | undefined {
  const collection: Pick<Collection<object>, 'rows' | 'replace'> | undefined = ownEntry({ ...data }, name)
  return (
    collection && {
      GET: () => ok(collection.rows),
      PUT: (_, body) => {
        const users = data.users.rows
        const fault = collection.replace(parse(body))
        endSessionsOfChanged(data, users)
        return fault ? problem(400, fault) : done
      },
    }
  )
}

/** A phone gets a user's price lists, dealer and manager with the sign-in alone. */
function endSessionsOfChanged(data: Data, before: Data['users']['rows']) {
  const unchanged = new Set(before.map((user) => JSON.stringify(user)))
  const changed = data.users.rows.filter((user) => !unchanged.has(JSON.stringify(user)))
  const isChanged = new Set(changed.map(({ username }) => username))
  data.sessions.rows = data.sessions.rows.filter(({ username }) => !isChanged.has(username))
}

/** The JSON value of a text; undefined when it is none, which every control refuses. */
function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

const ok = (body: unknown): Answer => ({ status: 200, body })
const done = ok({ success: true })
const problem = (status: number, message: string): Answer => ({ status, body: { success: false, message } })
