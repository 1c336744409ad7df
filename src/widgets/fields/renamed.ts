/**
 * The same bean under other names, for fields that several forms share:
 * `<PostcodeFields place={renamed(booking, { postcode: 'compPostcode', … })} />`. What is written there, the bean holds.
 */
export function renamed<Bean extends object, Names extends Readonly<Record<string, keyof Bean>>>(
  bean: Bean,
  names: Names,
): { -readonly [Name in keyof Names]: Bean[Names[Name]] } {
  const view = {}
  for (const [name, key] of Object.entries(names)) {
    Object.defineProperty(view, name, {
      enumerable: true,
      get: () => bean[key],
      set: (value) => {
        bean[key] = value
      },
    })
  }
  return view as ReturnType<typeof renamed<Bean, Names>>
}
