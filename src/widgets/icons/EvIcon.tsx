import { Zap } from 'lucide-react'

/** Marks an electric model. */
export function EvIcon({ size = 18 }: { size?: number }) {
  return <Zap size={size} color="var(--green-light)" role="img" aria-label="Electric" />
}
