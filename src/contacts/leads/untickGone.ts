import type { QELListViewBloc } from '../../qel/ui/QELListViewBloc'

/** Who was given to somebody meanwhile must not be taken from them: only these ids may stay ticked. */
export function untickGone({ checkedMap }: Pick<QELListViewBloc, 'checkedMap'>, waiting: readonly string[]): void {
  const ids = new Set(waiting)
  for (const id of [...checkedMap.keys()]) if (!ids.has(id)) checkedMap.delete(id)
}
