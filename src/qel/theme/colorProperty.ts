/** What the styles call a colour of the theme: `leadHot` is `--lead-hot`. */
export function colorProperty(name: string): string {
  return `--${name.replace(/[A-Z]|\d+/g, (part) => `-${part.toLowerCase()}`)}`
}
