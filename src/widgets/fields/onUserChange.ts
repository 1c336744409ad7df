import { compareStructural, reaction, toJS } from 'mobx'

let isByItself = false

/** Has a field report what it begins with, which nobody has chosen. */
export function byItself(report: () => void): void {
  isByItself = true
  try {
    report()
  } finally {
    isByItself = false
  }
}

/**
 * Tells once when the user has changed anything that the bean holds: no field has to say so. A car that was looked at and
 * put back as it was is no change. The returned function ends that.
 */
export function onUserChange(bean: object, listener: () => void): () => void {
  const stop = reaction(
    () => toJS(bean),
    () => {
      if (isByItself) return
      stop()
      listener()
    },
    { equals: compareStructural },
  )
  return stop
}
