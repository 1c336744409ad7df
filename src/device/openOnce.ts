/** So long another app may take to come in front. */
const MOMENT = 500

/** Keeps a second tap, while another app is still coming in front, from opening the same address twice. */
export function openOnce<T>(open: (address: string) => Promise<T>): (address: string) => Promise<T> {
  let latest: { readonly address: string; readonly at: number; readonly opening: Promise<T> } | null = null
  return (address) => {
    const now = Date.now()
    if (latest?.address !== address || now - latest.at > MOMENT) latest = { address, at: now, opening: open(address) }
    return latest.opening
  }
}
