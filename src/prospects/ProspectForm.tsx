import type { ReactNode } from 'react'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { AppBottomNavigationBarSingleButton } from '../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../widgets/bars/AppScreen'
import { AppForm } from '../widgets/fields/AppForm'
import type { AppFormCheck } from '../widgets/fields/AppFormCheck'
import { useForm } from '../widgets/fields/useForm'
import { useFormRecord } from '../widgets/fields/useFormRecord'
import layout from '../widgets/layout.module.css'
import { type ProspectBean, sendProspect } from './sendProspect'

interface ProspectFormProps<Bean> {
  readonly screenCode: string
  readonly title: string
  /** The contact to change; without one, the form makes a new contact. */
  readonly leadId: string | undefined
  readonly makeNew: () => Bean
  /** Null when the contact is gone. */
  readonly read: (leadId: string) => Promise<Bean | null>
  /** Marks what is wrong, and says what to do about it. */
  readonly isComplete: (bean: Bean, check: AppFormCheck) => boolean
  readonly save: (bean: Bean) => Promise<DataResult<unknown>>
  readonly children: (bean: Bean) => ReactNode
}

/** The screen around the fields of a contact, from opening it to leaving it for the contact's page. */
export function ProspectForm<Bean extends ProspectBean>(props: ProspectFormProps<Bean>) {
  const { screenCode, title, leadId, makeNew, read, isComplete, save, children } = props
  const readStored = async () => {
    const stored = leadId === undefined ? null : await read(leadId)
    return stored ? succeeded(stored) : failed('Contact not found')
  }
  const bean = useFormRecord(readStored, leadId === undefined ? makeNew : null)
  const check = useForm(bean)

  return (
    <AppScreen screenCode={screenCode} light title={title}>
      {bean && (
        <>
          <AppForm check={check} className={layout.page}>
            {children(bean)}
          </AppForm>
          <AppBottomNavigationBarSingleButton
            label="Save"
            onPress={() => isComplete(bean, check) && sendProspect(bean, () => save(bean))}
          />
        </>
      )}
    </AppScreen>
  )
}
