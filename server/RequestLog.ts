import type { ApiRequest } from './ApiRequest'
import type { Part } from './Multipart'

export interface LoggedRequest extends Pick<ApiRequest, 'api' | 'method' | 'path' | 'query' | 'headers' | 'body'> {
  at: string
}

export class RequestLog {
  requests: LoggedRequest[] = []

  add({ api, method, path, query, headers, body, parts }: ApiRequest) {
    const at = new Date().toISOString()
    this.requests.push({ api, method, path, query, headers, body: parts ? parts.map(describe) : body, at })
  }

  clear() {
    this.requests = []
  }
}

/** Files are told by their size; what a person typed can be read. */
function describe({ name, filename, contentType, content }: Part) {
  const isText = filename === null || /^text\/|json/i.test(contentType ?? '')
  return { name, filename, contentType, size: content.length, ...(isText ? { text: content.toString() } : {}) }
}
