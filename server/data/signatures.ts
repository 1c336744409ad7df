import { readFileSync } from 'node:fs'
import { sampleUsers } from './users'

/** The sample users have signed once, except those at dealers without online payments: they are asked to. */
export function sampleSignatures() {
  const picture = readFileSync(new URL('../files/pictures/signature.png', import.meta.url)).toString('base64')
  return sampleUsers()
    .filter((user) => user.iPay88MerchantCode !== null)
    .map(({ username }) => ({ username, picture }))
}
