import { errorText, logQEL } from './logQEL'

/** Walks a list, telling the callback where it stands. */
export function loop<T>(
  items: Iterable<T>,
  callback: (item: T, index: number, isFirst: boolean, isLast: boolean) => void,
): void {
  const list = Array.isArray(items) ? (items as T[]) : [...items]
  list.forEach((item, index) => {
    callback(item, index, index === 0, index + 1 === list.length)
  })
}

/** Runs the callback later; its failure is logged. The returned function calls it off. */
export function delay(milliseconds: number, callback: () => unknown): () => void {
  const timer = setTimeout(async () => {
    try {
      await callback()
    } catch (error) {
      logQEL('QELAsync', `A delayed step failed with error : ${errorText(error)}`)
    }
  }, milliseconds)
  return () => clearTimeout(timer)
}

export function wait(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds))
}

/** Gives way in a long work, so that the page can draw and hear the user. Unlike timers, it also goes on in the background. */
export function letPageDraw(): Promise<void> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = () => {
      port1.close()
      resolve()
    }
    port2.postMessage(null)
  })
}
