/**
 * Where something is asked for again before the answer has come, only the newest answer counts. What this returns is
 * called with each question, and gives a function that says with the answer whether no newer question was asked.
 */
export function onlyNewest(): () => () => boolean {
  let newest = 0
  return () => {
    const own = ++newest
    return () => own === newest
  }
}
