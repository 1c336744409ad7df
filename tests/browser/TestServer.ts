import type { AnswerRule } from '../../server/AnswerRules'
import type { LoggedRequest } from '../../server/RequestLog'

export interface SampleUser {
  username: string
  password: string
  name: string
  role: string
  about: string
}

/** The controls of the development server that a test's page talks to. */
export class TestServer {
  private readonly address: string

  constructor(address: string) {
    this.address = address
  }

  /** Back to the sample data, without rules. */
  async reset() {
    await this.call('POST', 'reset')
    await this.clearRequests()
  }

  /** Has the next matching requests answered in another way than usual. */
  answers(rule: AnswerRule) {
    return this.call('POST', 'answers', rule)
  }

  /** What the app asked both server APIs, oldest first. */
  requests(): Promise<LoggedRequest[]> {
    return this.call('GET', 'requests')
  }

  clearRequests() {
    return this.call('DELETE', 'requests')
  }

  users(): Promise<SampleUser[]> {
    return this.call('GET', 'users')
  }

  data<T>(name: string): Promise<T[]> {
    return this.call('GET', `data/${name}`)
  }

  setData(name: string, rows: unknown[]) {
    return this.call('PUT', `data/${name}`, rows)
  }

  private async call(method: string, path: string, body?: unknown) {
    const response = await fetch(new URL(`/dev/${path}`, this.address), {
      method,
      headers: body === undefined ? {} : { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    })
    const text = await response.text()
    if (!response.ok) throw new Error(`${method} /dev/${path}: ${response.status} ${text}`)
    return text && JSON.parse(text)
  }
}
