import type { ComponentType } from 'react'
import { createRoot } from 'react-dom/client'
import '../JsBridge'

export interface ScoreCardPageProps<Figure> {
  /** Null until the app hands them over. */
  readonly figures: readonly Figure[] | null
}

/** Draws a page of the score card, now and whenever it gets figures. */
export function showPage<Figure>(Page: ComponentType<ScoreCardPageProps<Figure>>): void {
  // The app around the page knows how large the user wants text.
  const scale = parent.document.documentElement.style.getPropertyValue('--text-scale')
  document.documentElement.style.setProperty('--text-scale', scale)
  const root = createRoot(document.getElementById('app') as HTMLElement)
  const draw = (figures: readonly Figure[] | null) => root.render(<Page figures={figures} />)
  window.JsBridge = { setFormData: (figures) => draw(figures as readonly Figure[]) }
  draw(null)
}
