import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { sampleUsers } from './users'

/** The sample users have signed once, except those at dealers without online payments: they are asked to. */
export function sampleSignatures() {
  const picture = readFileSync(join(import.meta.dirname, '../files/pictures/signature.png')).toString('base64')
  return sampleUsers()
    .filter((user) => user.iPay88MerchantCode !== null)
    .map(({ username }) => ({ username, picture }))
}
