import { type ReactNode, useEffect, useState } from 'react'
import { AppForm } from './AppForm'
import { AppFormCheck } from './AppFormCheck'

/** Shows fields as they are after an attempt to save; for samples. */
export function JudgedForm({ children }: { children: ReactNode }) {
  const [check] = useState(() => new AppFormCheck())
  useEffect(() => {
    check.judge()
  }, [check])
  return <AppForm check={check}>{children}</AppForm>
}
