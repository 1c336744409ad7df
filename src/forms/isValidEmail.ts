const ADDRESS = /^[a-zA-Z0-9.!#$%&'*+-/=?^_`{|}~]+@([a-zA-Z0-9-]+\.)+[a-zA-Z]{2,}/

export function isValidEmail(text: string | null): boolean {
  return text !== null && ADDRESS.test(text)
}
