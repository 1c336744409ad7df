/** Sorts by character codes, as the tables do: capitals come first. */
export function compareTexts(a: string | null, b: string | null): number {
  const [first, second] = [a ?? '', b ?? '']
  return first < second ? -1 : Number(first > second)
}
