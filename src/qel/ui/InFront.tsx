import { createContext, type ReactNode, useContext } from 'react'

const InFrontContext = createContext(true)

/** Whether the user sees what a component belongs to: its screen, and the page of it. What a dialog lies over counts as seen. */
export const useInFront = () => useContext(InFrontContext)

/** Tells what it holds, such as one of several pages, whether it is in front. */
export function InFront({ when, children }: { when: boolean; children: ReactNode }) {
  const isAroundInFront = useInFront()
  return <InFrontContext value={isAroundInFront && when}>{children}</InFrontContext>
}
