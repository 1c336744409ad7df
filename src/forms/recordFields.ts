import { keepEntry } from '../masterdata/findEntry'
import { getNoSelection, getYesSelection } from '../masterdata/surveyLists'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { isNullOrEmpty, match } from '../qel/core/QELStringUtil'

type Entry = AppDropdownSelectionBean
type Entries = readonly Entry[]
/** The fields of a record that hold values of one kind. */
type FieldsOf<Row, Kind> = { [Name in keyof Row]: Row[Name] extends Kind | null ? Name : never }[keyof Row]

/**
 * The choices of a form: for each of its fields the record's field, the pick-list, and what of the chosen entry the
 * record keeps. That is its title, unless said otherwise.
 */
export type Choices<Row> = Readonly<
  Record<
    string,
    readonly [
      FieldsOf<Row, string>,
      list: (row: Row) => Entries | Promise<Entries>,
      kept?: 'title' | 'value' | 'subValue',
    ]
  >
>
type Chosen<Table> = { [Name in keyof Table]: Entry | null }

/** Finds the entries that a record's texts stand for. */
export async function readChoices<Row, Table extends Choices<Row>>(choices: Table, row: Row): Promise<Chosen<Table>> {
  const reading = Object.entries(choices).map(async ([name, [field, list]]) => {
    const stored = row[field] as string | null
    return [name, stored ? keepEntry(await list(row), stored) : null]
  })
  return Object.fromEntries(await Promise.all(reading))
}

export function writeChoices<Row, Table extends Choices<Row>>(choices: Table, chosen: Chosen<Table>): Partial<Row> {
  const texts = Object.entries<Choices<Row>[string]>(choices).map(([name, [field, , kept = 'title']]) => {
    const entry = chosen[name as keyof Table]
    return [field, entry?.[kept] ?? entry?.value ?? null]
  })
  return Object.fromEntries(texts)
}

/** The texts of a form: for each of its fields the record's field. */
export type Texts<Row> = Readonly<Record<string, FieldsOf<Row, string>>>

export function readTexts<Row, Table extends Texts<Row>>(texts: Table, row: Row) {
  const read = Object.entries(texts).map(([name, field]) => [name, row[field]])
  return Object.fromEntries(read) as { [Name in keyof Table]: string | null }
}

export function writeTexts<Row, Table extends Texts<Row>>(
  texts: Table,
  bean: { readonly [Name in keyof Table]: string | null },
): Partial<Row> {
  return Object.fromEntries(Object.entries(texts).map(([name, field]) => [field, bean[name]])) as Partial<Row>
}

/** The entries that a list of texts stands for. */
export function keepEntries(entries: Entries, stored: readonly string[] | null): Entry[] {
  const kept = stored?.flatMap((text) => keepEntry(entries, text) ?? []) ?? []
  return kept.filter((each, index) => kept.findIndex((other) => other.equals(each)) === index)
}

export const titlesOf = (entries: Entries) => entries.map(({ title }) => title)

/** The questions of a form: for each of its fields the record's field, which keeps yes or no, some as a text. */
export type Answers<Row> = Readonly<Record<string, FieldsOf<Row, boolean> | FieldsOf<Row, string>>>

export function readAnswers<Row, Table extends Answers<Row>>(answers: Table, row: Row): Chosen<Table> {
  const read = Object.entries(answers).map(([name, field]) => [name, readAnswer(row[field] as boolean | string | null)])
  return Object.fromEntries(read)
}

/** A question cannot be left open again: without an answer the stored one stands. */
export function writeAnswers<Row, Table extends Answers<Row>>(
  answers: Table,
  chosen: Chosen<Table>,
  write: (isYes: boolean) => boolean | string,
): Partial<Row> {
  const given = Object.entries(answers).flatMap(([name, field]) => {
    const answer = chosen[name as keyof Table]
    return answer ? [[field, write(isYes(answer))]] : []
  })
  return Object.fromEntries(given)
}

function readAnswer(stored: boolean | string | null): Entry | null {
  if (isNullOrEmpty(stored)) return null
  return /^(true|yes)$/i.test(`${stored}`) ? getYesSelection() : getNoSelection()
}

export const isYes = (answer: Entry | null) => match(answer?.value, 'yes')
