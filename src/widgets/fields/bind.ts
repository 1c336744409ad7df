/** A value, or how to read it. A field that reads it by itself is drawn anew alone when it changes. */
export type Live<T> = T | (() => T)

export function read<T>(value: Live<T>): T {
  return typeof value === 'function' ? (value as () => T)() : value
}

interface Binding<T> {
  readonly value: () => T
  readonly onChange: (value: T) => void
}

const bindings = new WeakMap<object, Map<PropertyKey, unknown>>()

/**
 * Ties a control to a property of its bean: `<AppCustomInputField label="City" {...bind(bean, 'city')} />`.
 * A property has one binding for good, so a form drawn anew leaves its fields alone.
 */
export function bind<Bean extends object, Key extends keyof Bean>(bean: Bean, key: Key): Binding<Bean[Key]> {
  const ofBean = bindings.get(bean) ?? new Map<PropertyKey, unknown>()
  bindings.set(bean, ofBean)
  const binding = (ofBean.get(key) as Binding<Bean[Key]> | undefined) ?? {
    value: () => bean[key],
    onChange: (value: Bean[Key]) => {
      bean[key] = value
    },
  }
  ofBean.set(key, binding)
  return binding
}
