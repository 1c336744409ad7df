import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { ContactNumberBean } from '../../model/ContactNumberBean'
import { expectedMobileDigits, isMobileNumberValid, splitNumber, withoutPrefix } from '../../model/MobileNumberUtil'
import { AppCustomInput } from './AppCustomInput'
import styles from './AppCustomMobileInputField.module.css'
import { AppDropdown } from './AppDropdown'
import { AppField, described, type FieldProps } from './AppField'
import { useFormField } from './AppFormCheck'
import { useChoice } from './useChoice'
import type { List } from './useList'

interface AppCustomMobileInputFieldProps extends Omit<FieldProps, 'tooltipMessage'> {
  /** The field writes its code and number into the bean. */
  readonly bean: ContactNumberBean
  readonly countryCodes: List<AppDropdownSelectionBean>
  readonly placeholder?: string
  readonly onBlur?: () => void
}

const MAX_LENGTH = 15

/** A telephone number with its country's code. */
export const AppCustomMobileInputField = observer(function AppCustomMobileInputField(
  props: AppCustomMobileInputFieldProps,
) {
  const { bean, mandatory } = props
  const id = useId()
  const input = useRef<HTMLInputElement & HTMLTextAreaElement>(null)
  const setCode = (code: AppDropdownSelectionBean) => {
    bean.code = code
    if (bean.mobileNo) enter(bean.mobileNo)
  }
  const enter = (number: string) => {
    bean.mobileNo = withoutPrefix(bean.code?.value ?? null, number)
  }
  const { entries, chosen } = useChoice({ list: props.countryCodes, value: bean.code, onChange: setCode })
  const split = (text: string) => splitNumber(text, entries)
  const countryCode = bean.code?.value ?? null
  const { wrong } = useFormField(!mandatory || isMobileNumberValid(countryCode, bean.mobileNo), input)
  const label = `${props.label} No.`

  return (
    <AppField
      {...props}
      id={id}
      label={label}
      tooltipMessage={`${label} must be ${expectedMobileDigits(countryCode, bean.mobileNo)} digits`}
      wrong={wrong}
      isMissing={mandatory && !bean.mobileNo}
    >
      <div className={styles.row}>
        <AppDropdown
          aria-label={`${props.label} country code`}
          entries={entries}
          chosen={chosen}
          onChange={setCode}
          rowOf={codeAndCountry}
          placeholder="Select"
          disabled={props.isEnabled === false}
        />
        <AppCustomInput
          ref={input}
          id={id}
          value={bean.mobileNo ?? ''}
          onInput={({ currentTarget }) => {
            // Comes before onChange, which hears of the digits alone, and only when they are others.
            const { code } = split(currentTarget.value)
            if (code) setCode(code)
          }}
          onChange={enter}
          onBlur={props.onBlur}
          filter={(text) => split(text).number}
          maxLength={MAX_LENGTH}
          placeholder={props.placeholder}
          disabled={props.isEnabled === false}
          inputMode="numeric"
          aria-required={mandatory}
          {...described(id, wrong)}
        />
      </div>
    </AppField>
  )
})

function codeAndCountry({ title, subValue }: AppDropdownSelectionBean): string {
  return `${title} ${subValue ?? ''}`
}
