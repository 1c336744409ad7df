import { expect, test } from './app'

// A browser sends a request once more when a reused connection closes without an answer: the test would not notice.
test('a connection that the server breaks fails the request, which is not sent again', async ({ page, server }) => {
  await page.goto('/dev/users')
  await server.answers({ path: 'login', status: 0 })

  const outcome = await page.evaluate(() =>
    fetch('/api/java/login', { method: 'POST', body: '{}' }).then(
      () => 'answered',
      () => 'failed',
    ),
  )

  expect(outcome).toBe('failed')
  expect(await server.requests()).toHaveLength(1)
})
