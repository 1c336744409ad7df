import type { ReactNode } from 'react'
import layout from '../widgets/layout.module.css'

/** A part of a long form: its fields on a card, under a title. */
export function FormSection({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <section className={`${layout.card} ${layout.fields}`}>
      {title && <h2>{title}</h2>}
      {children}
    </section>
  )
}
