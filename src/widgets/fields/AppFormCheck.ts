import { createContext, type RefObject, useContext, useEffect, useState } from 'react'

interface FormField {
  /** Marks the field if it is wrong, and answers whether it is right. */
  readonly judge: () => boolean
  readonly element: RefObject<HTMLElement | null>
}

/** Judges the fields of a form together. A form on a screen of its own gets it from `useForm`. */
export class AppFormCheck {
  private readonly fields = new Set<FormField>()

  add(field: FormField): () => void {
    this.fields.add(field)
    return () => this.fields.delete(field)
  }

  /** Marks every wrong field. */
  judge(): HTMLElement[] {
    const wrong = [...this.fields].filter((field) => !field.judge())
    return wrong.flatMap(({ element }) => element.current ?? [])
  }

  /** Marks every wrong field and leads to the first. What is wrong, the screen says in its own words. */
  validate(): boolean {
    const [first] = this.judge().sort((a, b) =>
      a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_PRECEDING ? 1 : -1,
    )
    const input = first?.querySelector('input') ?? first
    input?.focus({ preventScroll: true })
    first?.scrollIntoView({ block: 'center', behavior: 'smooth' })
    return !first
  }
}

export const AppFormContext = createContext<AppFormCheck | null>(null)

/** A field's part in its form: it shows as wrong only once it has been judged, and no longer than it is. */
export function useFormField<E extends HTMLElement>(isRight: boolean, element: RefObject<E | null>) {
  const check = useContext(AppFormContext)
  const [judged, setJudged] = useState(false)
  const judge = () => {
    setJudged(true)
    return isRight
  }
  useEffect(() => check?.add({ judge, element }))
  return { wrong: judged && !isRight, judge }
}
