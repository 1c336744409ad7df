import { defineConfig } from 'vitest/config'

const { SEED, DAYS = '2000' } = process.env
const PHONES = SEED ? 1 : 8

/** The days of the storm are lived through on several phones at once. */
export default defineConfig({
  test: {
    projects: Array.from({ length: PHONES }, (_, phone) => ({
      test: {
        name: `phone ${phone + 1}`,
        include: ['tests/storm/*.test.ts'],
        env: { TZ: 'Asia/Kuala_Lumpur', DAYS: `${Number(DAYS) / PHONES}` },
        testTimeout: 0,
        disableConsoleIntercept: true,
      },
    })),
  },
})
