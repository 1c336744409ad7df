import { useLayoutEffect, useState } from 'react'

/** An address under which the page can show a file that is at hand; null until it is known. */
export function useObjectURL(file: Blob | null): string | null {
  const [address, setAddress] = useState<string | null>(null)
  useLayoutEffect(() => {
    if (!file) return
    const made = URL.createObjectURL(file)
    setAddress(made)
    return () => {
      setAddress(null)
      URL.revokeObjectURL(made)
    }
  }, [file])
  return address
}
