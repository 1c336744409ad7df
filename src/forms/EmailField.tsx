import { observer } from 'mobx-react-lite'
import { type ComponentProps, useState } from 'react'
import { AppCustomInputField } from '../widgets/fields/AppCustomInputField'
import { read } from '../widgets/fields/bind'
import { isValidEmail } from './isValidEmail'

/** Takes an e-mail address without the blanks and the final dots that keyboards put in. While typed, they stay in sight. */
export const EmailField = observer(function EmailField(
  props: Omit<ComponentProps<typeof AppCustomInputField>, 'isTextArea'>,
) {
  const [typed, setTyped] = useState('')
  const held = read(props.value) ?? ''
  return (
    <AppCustomInputField
      textInputType="email"
      isRight={() => isValidEmail(read(props.value))}
      maxLength={50}
      tooltipMessage="Email sample: aminah@example.com"
      {...props}
      value={tidy(typed) === held ? typed : held}
      onChange={(text) => {
        setTyped(text)
        props.onChange(tidy(text))
      }}
    />
  )
})

const tidy = (address: string) => address.replace(/\s/g, '').replace(/\.+$/, '')
