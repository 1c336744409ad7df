/** An identity number as the server knows it: people also write 900101-14-5678. */
export function plainNric(text: string): string {
  return text.replace(/[\s\p{Dash}]/gu, '')
}
