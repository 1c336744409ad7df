import { Phone } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { configField } from '../../qel/core/QELGlobalConfig'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { carryOutNew } from '../../widgets/dialogs/carryOutNew'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { toastFault } from '../../widgets/dialogs/toast'
import { AppAttachmentField } from '../../widgets/fields/AppAttachmentField'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppForm } from '../../widgets/fields/AppForm'
import { bind } from '../../widgets/fields/bind'
import { useForm } from '../../widgets/fields/useForm'
import { AppIconTile } from '../../widgets/icons/AppIconTile'
import layout from '../../widgets/layout.module.css'
import { ContactUsBean } from './ContactUsBean'
import { submitContactUs } from './ContactUsBloc'
import styles from './ContactUsScreen.module.css'
import { ContactUsType } from './ContactUsType'

const ENDINGS = ['.png', '.jpeg', '.jpg', '.pdf']

export function ContactUsScreen() {
  const [bean] = useState(() => new ContactUsBean())
  const check = useForm(bean)

  const submit = async () => {
    if (!check.validate()) return toastFault(bean.title ? 'Please enter some detail' : 'Please enter the title')
    await finishScreen(() => carryOutNew('message', () => submitContactUs(bean)), 'Submission Success')
  }

  return (
    <AppScreen screenCode="ContactUs" light title="Contact Us">
      <main className={layout.page}>
        <section className={`${layout.card} ${layout.fields}`}>
          <p>
            Our phone lines are open from 9am to 6pm, Monday to Friday (subject to Kavro Malaysia's working calendar
            &amp; excluding public holidays)
          </p>
          <p className={styles.phone}>
            <AppIconTile icon={Phone} />
            {configField('support_phone')}
          </p>
        </section>
        <AppForm check={check} className={`${layout.card} ${layout.fields}`}>
          <p>If you wish to send us a feedback / enquiry form, please complete the fields below and submit.</p>
          <ContactUsType bean={bean} />
          <AppCustomInputField
            label="Title"
            placeholder="Enter feedback / enquiry title"
            mandatory
            {...bind(bean, 'title')}
          />
          <AppCustomInputField
            label="Details"
            placeholder="Please tell us more..."
            mandatory
            isTextArea
            {...bind(bean, 'message')}
          />
          <h2 className={styles.heading}>Attachment</h2>
          <Attachment bean={bean} />
        </AppForm>
      </main>
      <AppBottomNavigationBarSingleButton label="Submit" onPress={submit} />
    </AppScreen>
  )
}

const Attachment = observer(function Attachment({ bean }: { bean: ContactUsBean }) {
  const { onChange } = bind(bean, 'attachment')
  return <AppAttachmentField value={bean.attachment} onChange={onChange} endings={ENDINGS} />
})
