import { isDeepStrictEqual } from 'node:util'
import { isObject } from '../../src/qel/core/isObject'
import { accepted, refused } from '../Answer'
import { readParts, readTexts } from '../ApiRequest'
import { BadRequest } from '../BadRequest'
import type { Data } from '../Data'
import type { Operation } from '../Operation'

const NOTIFICATIONS = 'enable_notification'

/** Who has never said otherwise gets notifications. */
export function getsNotifications({ settings }: Data, username: string | null): boolean {
  return settings.find(`${username} ${NOTIFICATIONS}`)?.settingValue !== 'false'
}

/** The user's own settings, signature and words to the office. */
export const userOperations: Operation[] = [
  {
    address: 'php GET users/getSetting',
    answer: ({ data }, { username }) => accepted({ settingValue: `${getsNotifications(data, username)}` }),
  },
  {
    address: 'php POST users/updateSetting',
    answer({ request, data }, { username }) {
      const { settingKey, settingValue } = readTexts(request.body, ['settingKey', 'settingValue'])
      if (settingKey !== NOTIFICATIONS) return refused(`There is no setting "${settingKey}"`)
      if (settingValue !== 'true' && settingValue !== 'false') return refused('The setting is "true" or "false"')

      data.settings.save({ username, settingKey, settingValue })
      return accepted()
    },
  },
  {
    address: 'php GET checkSignature',
    answer: ({ data }, { username }) => accepted({ exist: data.signatures.find(username) !== undefined }),
  },
  {
    address: 'php GET users/getSignature',
    answer({ data }, { username }) {
      const signature = data.signatures.find(username)
      if (!signature) return refused('There is no signature yet', 404)
      const body = Buffer.from(signature.picture, 'base64')
      return { status: 200, headers: { 'Content-Type': 'image/png' }, body }
    },
  },
  {
    address: 'php POST changeSignature',
    answer({ request, data }, { username }) {
      const file = readParts(request).find(({ name }) => name === 'sig')
      data.signatures.rows = data.signatures.rows.filter((signature) => signature.username !== username)
      if (file) data.signatures.save({ username, picture: file.content.toString('base64') })
      return accepted()
    },
  },
  {
    address: 'php POST submitContactUs',
    answer({ request, data }, { username }) {
      const parts = readParts(request)
      const read = (name: string) => {
        const part = parts.find((each) => each.name === name)
        const text = part?.content.toString().replaceAll('\r\n', '\n') // so browsers end the lines of a form
        if (text === undefined || request.query[name] !== text) {
          throw new BadRequest(`"${name}" must stand in the form and, the same, in the address`)
        }
        return text
      }
      const referenceNumber = `REF${String(data.contactRequests.rows.length + 1).padStart(6, '0')}`
      data.contactRequests.save({
        referenceNumber,
        username,
        types: read('types'),
        title: read('title'),
        message: read('message'),
        supportType: read('supportType'),
        attachment: parts.find(({ name }) => name === 'attachment')?.filename ?? null,
      })
      return accepted({ referenceNumber })
    },
  },
  {
    address: 'java POST public/campaigns/:id/survey/submit',
    answer({ request, data, params }, { username }) {
      const answers = request.body
      if (!isObject(answers)) return refused('A survey is sent as a JSON object')

      // Sent again, since the answer to it got lost. Without the time it may be another visitor.
      const isThere =
        'submittedAt' in answers && data.surveys.rows.some((survey) => isDeepStrictEqual(survey.answers, answers))
      const id = String(data.surveys.rows.length + 1)
      if (!isThere) data.surveys.save({ id, campaignId: params.id ?? '', username, answers })
      return accepted(null, 'success')
    },
  },
]
