import { Zap } from 'lucide-react'

/** Marks an electric model. */
export function EvIcon({ size = 18 }: { size?: number }) {
  return <Zap size={size} strokeWidth={1.75} color="var(--green-light)" role="img" aria-label="Electric" />
}
