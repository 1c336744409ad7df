import { CalledOff } from '../qel/core/CalledOff'

/** Aborted when the session ends. Another one begins then, be it that of nobody at the sign-in screen. */
let session = new AbortController()

/** Ends all waits of the session. */
export function callOffSession(): void {
  session.abort()
  session = new AbortController()
}

/**
 * Waits for a task for as long as the session goes on. When it ends first, the wait fails, so that nothing that was to follow
 * reaches the next user. A task of several steps stops by itself once its signal is aborted.
 */
export async function inSession<T>(task: (session: AbortSignal) => Promise<T>): Promise<T> {
  const running = task(session.signal)
  // Asked for anew: a task that begins by ending the session, such as clearing the data, goes on.
  const { signal } = session
  let callOff = () => {}
  const end = new Promise<never>((_, reject) => {
    callOff = () => reject(new CalledOff('The session is over'))
  })
  signal.addEventListener('abort', callOff)
  try {
    return await Promise.race([running, end])
  } finally {
    signal.removeEventListener('abort', callOff)
  }
}
