import { type ReactNode, useEffect, useState } from 'react'
import type { DataResult } from '../qel/core/DataResult'
import { errorText } from '../qel/core/logQEL'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { QELScreen } from '../qel/ui/QELScreen'
import { AppBottomNavigationBarSingleButton } from '../widgets/bars/AppBottomNavigationBarSingleButton'
import { BackToolbar } from '../widgets/bars/BackToolbar'
import { overlay, toast } from '../widgets/dialogs/ViewBloc'
import { AppForm } from '../widgets/fields/AppForm'
import { AppFormCheck } from '../widgets/fields/AppFormCheck'
import layout from '../widgets/layout.module.css'
import { sendProspect } from './sendProspect'

interface ProspectFormProps<Bean> {
  readonly screenCode: string
  readonly title: string
  /** The contact to change; without one, the form makes a new contact. */
  readonly leadId: string | undefined
  /** Makes the bean of the form: null when the contact is gone. Must stay the same function. */
  readonly open: (leadId: string | undefined) => Promise<Bean | null>
  /** Marks what is wrong, and says what to do about it. */
  readonly isComplete: (bean: Bean, check: AppFormCheck) => boolean
  readonly save: (bean: Bean) => Promise<DataResult<string>>
  readonly children: (bean: Bean) => ReactNode
}

/** The screen around the fields of a contact, from opening it to leaving it for the contact's page. */
export function ProspectForm<Bean>(props: ProspectFormProps<Bean>) {
  const { screenCode, title, leadId, open, isComplete, save, children } = props
  const [bean, setBean] = useState<Bean | null>(null)
  const [check] = useState(() => new AppFormCheck())

  useEffect(() => {
    let isLeft = false
    const giveUp = (reason: string | null) => {
      if (isLeft) return
      QELNavigator.pop()
      toast(reason ?? 'Please try again')
    }
    open(leadId).then(
      (opened) => {
        if (!opened) giveUp('Contact not found')
        else if (!isLeft) setBean(opened)
      },
      (error) => giveUp(errorText(error)),
    )
    return () => {
      isLeft = true
    }
  }, [open, leadId])

  return (
    <QELScreen screenCode={screenCode} overlayStyle={overlay}>
      <BackToolbar light title={title} />
      {bean && (
        <>
          <AppForm check={check} className={layout.page}>
            {children(bean)}
          </AppForm>
          <AppBottomNavigationBarSingleButton
            label="Save"
            onPress={() => isComplete(bean, check) && sendProspect(() => save(bean), leadId === undefined)}
          />
        </>
      )}
    </QELScreen>
  )
}
