import type { ComponentProps } from 'react'
import { getNoSelection, getYesSelection } from '../masterdata/surveyLists'
import { AppTwoChoicesSelectionField } from '../widgets/fields/AppTwoChoicesSelectionField'

type YesNoFieldProps = Omit<ComponentProps<typeof AppTwoChoicesSelectionField>, 'first' | 'second'>

const YES = getYesSelection()
const NO = getNoSelection()

export function YesNoField(props: YesNoFieldProps) {
  return <AppTwoChoicesSelectionField {...props} first={YES} second={NO} />
}
