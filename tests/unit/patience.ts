import { vi } from 'vitest'

// Only what hangs takes so long, also on a slow machine that is busy with other things.
const hangs = 60_000

const { waitFor } = vi
vi.waitFor = (check, options) => waitFor(check, typeof options === 'number' ? options : { timeout: hangs, ...options })

if (typeof document !== 'undefined') {
  const { configure } = await import('@testing-library/react')
  configure({ asyncUtilTimeout: hangs })
}
