import { observable, runInAction } from 'mobx'
import type { ComponentType } from 'react'

export type ComponentLoader<Props> = () => Promise<ComponentType<Props>>

const components = observable.map<unknown, unknown>({}, { deep: false })
const loading = new Set<unknown>()
const failed = new Set<unknown>()

/**
 * The component of a loader, null while its code is on the way; an observer draws again when it is there.
 * React's own lazy components would hold every screen back for 300 ms when it is first opened.
 */
export function loadComponent<Props>(load: ComponentLoader<Props>): ComponentType<Props> | null {
  const component = components.get(load)
  if (!component && !loading.has(load)) {
    loading.add(load)
    load()
      // Drawing it then tells the error boundary around it.
      .catch((error): ComponentType<Props> => {
        failed.add(load)
        return () => {
          throw error
        }
      })
      .then((loaded) => {
        loading.delete(load)
        runInAction(() => components.set(load, loaded))
      })
  }
  return (component ?? null) as ComponentType<Props> | null
}

/** Has a component at hand before it is first drawn. What cannot be loaded yet is tried again when it is drawn. */
export async function preloadComponent<Props>(load: ComponentLoader<Props>): Promise<void> {
  if (components.has(load)) return
  const component = await load().catch(() => null)
  if (component) runInAction(() => components.set(load, component))
}

/** Has what could not be loaded tried again when it is next drawn. */
export function forgetFailures(): void {
  runInAction(() => {
    for (const load of failed) components.delete(load)
    failed.clear()
  })
}
