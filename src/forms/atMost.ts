/** For a field that takes so many characters, and tells it: `<AppCustomInputField label="City" {...atMost(50)} … />`. */
export function atMost(maxLength: number) {
  return { maxLength, tooltipMessage: `Maximum number of characters is ${maxLength}.` }
}
