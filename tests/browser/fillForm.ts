import type { Page } from '@playwright/test'

interface Answers {
  readonly texts?: Record<string, string>
  readonly choices?: Record<string, string>
  /** What is ticked, by the question above it. */
  readonly ticks?: Record<string, string>
}

/** Answers the fields of a form by their labels. */
export async function fillForm(page: Page, { texts = {}, choices = {}, ticks = {} }: Answers) {
  for (const [label, text] of Object.entries(texts)) await page.getByRole('textbox', { name: label }).fill(text)
  for (const [label, choice] of Object.entries(choices)) {
    await page.getByRole('combobox', { name: label, exact: true }).selectOption(choice)
  }
  for (const [group, choice] of Object.entries(ticks)) {
    const asked = page.getByRole('group', { name: group }).or(page.getByRole('radiogroup', { name: group }))
    await asked.getByLabel(choice).check()
  }
}
