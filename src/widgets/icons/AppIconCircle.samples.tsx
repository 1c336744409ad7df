import { Globe } from 'lucide-react'
import { AppIconCircle } from './AppIconCircle'

export function InItsColour() {
  return <AppIconCircle icon={Globe} color="var(--text-red)" />
}
