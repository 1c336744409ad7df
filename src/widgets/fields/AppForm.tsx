import { type KeyboardEvent, type ReactNode, type Ref, useLayoutEffect } from 'react'
import { hideKeyboard } from '../../qel/ui/hasKeys'
import { dropFault } from '../dialogs/toast'
import { type AppFormCheck, AppFormContext } from './AppFormCheck'

interface AppFormProps {
  /** Judges the fields together, where the screen does not do so itself. */
  readonly check?: AppFormCheck
  readonly className?: string
  readonly ref?: Ref<HTMLFormElement>
  readonly children: ReactNode
}

/**
 * Holds the fields that are judged together. The keyboard's action key leads from field to field. What was told of them is
 * gone with them.
 */
export function AppForm({ check, children, ...form }: AppFormProps) {
  useLayoutEffect(() => dropFault, [])
  return (
    <AppFormContext value={check ?? null}>
      <form {...form} noValidate onSubmit={(event) => event.preventDefault()} onKeyDown={toNextField}>
        {children}
      </form>
    </AppFormContext>
  )
}

function toNextField(event: KeyboardEvent<HTMLFormElement>): void {
  const { target, currentTarget } = event
  if (event.key !== 'Enter' || !(target instanceof HTMLInputElement) || event.nativeEvent.isComposing) return
  event.preventDefault()
  const fields = [...currentTarget.querySelectorAll<HTMLElement>('input, select, textarea, [aria-haspopup]')]
  const next = fields.slice(fields.indexOf(target) + 1).find((field) => !field.matches(':disabled'))
  if (next) next.focus()
  else hideKeyboard(target)
}
