import { validateHeaderName, validateHeaderValue } from 'node:http'
import { isObject } from '../src/qel/core/isObject'
import { API_NAMES, type ApiName, type ApiRequest, readField } from './ApiRequest'
import { ownEntry } from './ownEntry'

/**
 * How the next matching requests are answered. Without a status and a body it is still the real answer,
 * only later or with other headers. Status 0 breaks the connection.
 */
export interface AnswerRule {
  api?: ApiName
  method?: string
  path: string
  /** A field that the request must fill: "bookings" leaves out those that only ask for news. */
  sends?: string
  times?: number
  delay?: number
  status?: number
  headers?: Record<string, string>
  body?: unknown
}

export class AnswerRules {
  private waiting: { rule: AnswerRule; left: number }[] = []

  add(rule: AnswerRule) {
    this.waiting.push({ rule, left: rule.times ?? 1 })
  }

  /** The oldest rule for the request, which thereby is used once. */
  take(request: ApiRequest): AnswerRule | null {
    const found = this.waiting.find(({ rule }) => matches(rule, request))
    if (!found) return null

    found.left -= 1
    if (found.left === 0) this.waiting = this.waiting.filter((entry) => entry !== found)
    return found.rule
  }

  clear() {
    this.waiting = []
  }
}

function matches(rule: AnswerRule, request: ApiRequest): boolean {
  return (
    (rule.api === undefined || rule.api === request.api) &&
    (rule.method === undefined || rule.method.toUpperCase() === request.method) &&
    rule.path.replace(/^\//, '') === request.path &&
    (rule.sends === undefined || (readField(request.body, rule.sends) ?? null) !== null)
  )
}

// A timer takes no longer pause; it would end at once.
const LONGEST_DELAY = 2 ** 31 - 1

const isCount = (value: unknown, from: number, to: number) =>
  Number.isInteger(value) && Number(value) >= from && Number(value) <= to

const CHECKS: Record<keyof AnswerRule, { holds: (value: unknown) => boolean; wanted: string }> = {
  api: { holds: (value) => API_NAMES.some((name) => name === value), wanted: `one of ${API_NAMES.join(', ')}` },
  method: { holds: (value) => typeof value === 'string' && /^[a-z]+$/i.test(value), wanted: 'an HTTP method' },
  path: { holds: (value) => typeof value === 'string' && value !== '', wanted: "a text, relative to the API's base" },
  sends: { holds: (value) => typeof value === 'string' && value !== '', wanted: 'the name of a field' },
  times: { holds: (value) => isCount(value, 1, Number.MAX_SAFE_INTEGER), wanted: 'a whole number from 1' },
  delay: { holds: (value) => isCount(value, 0, LONGEST_DELAY), wanted: 'milliseconds, a whole number from 0' },
  status: {
    holds: (value) => value === 0 || isCount(value, 200, 599),
    wanted: 'an HTTP status from 200 to 599, or 0 to break the connection',
  },
  headers: { holds: isHeaders, wanted: 'an object of header names and texts' },
  body: { holds: () => true, wanted: 'a text or any JSON value' },
}

/** What is wrong with a rule that somebody sent, null when nothing is. */
export function faultOfRule(value: unknown): string | null {
  if (!isObject(value)) return 'A rule is a JSON object'
  if (!('path' in value)) return 'A rule needs a "path"'
  for (const [key, given] of Object.entries(value)) {
    const check = ownEntry(CHECKS, key)
    if (!check) return `A rule has no "${key}", only ${Object.keys(CHECKS).join(', ')}`
    if (!check.holds(given)) return `"${key}" must be ${check.wanted}`
  }
  return null
}

function isHeaders(value: unknown): boolean {
  if (!isObject(value)) return false
  try {
    for (const [name, text] of Object.entries(value)) {
      if (typeof text !== 'string') return false
      validateHeaderName(name)
      validateHeaderValue(name, text)
    }
    return true
  } catch {
    return false
  }
}
