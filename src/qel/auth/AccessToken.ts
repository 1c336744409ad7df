import { base64ToBytes } from '../../device/base64'
import { INTEGER, record, STRING } from '../core/QELEnt'

const ClaimsEnt = record('AccessToken', {
  sub: STRING, // the user's id
  exp: INTEGER, // seconds since 1970, like iat
  iat: INTEGER,
})

export interface AccessToken {
  readonly text: string
  readonly userId: string | null
  readonly isExpired: boolean
}

/** Reads a JSON web token; null when the text is none. */
export function readAccessToken(text: string | null): AccessToken | null {
  const [, claims, signature] = text?.split('.') ?? []
  if (!text || !claims || signature === undefined) return null
  try {
    const bytes = base64ToBytes(claims.replaceAll('-', '+').replaceAll('_', '/'))
    const { sub, exp, iat } = ClaimsEnt.toEntity(JSON.parse(new TextDecoder().decode(bytes)))
    const now = Date.now()
    const isExpired = (exp !== null && exp * 1000 < now) || (iat !== null && now < iat * 1000)
    return { text, userId: sub, isExpired }
  } catch {
    return null
  }
}
