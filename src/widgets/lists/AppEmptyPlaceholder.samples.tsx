import { AppEmptyPlaceholder } from './AppEmptyPlaceholder'

export const fullWidth = true

export function Text() {
  return <AppEmptyPlaceholder text="No reminders yet" />
}

export function LongText() {
  return (
    <AppEmptyPlaceholder text="No results to display yet for the dealers, models and months that the filter names" />
  )
}
