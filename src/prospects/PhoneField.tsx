import type { ComponentProps } from 'react'
import { getCountryCodes } from '../masterdata/countries'
import { checkAndAddDashToMobileNo } from '../model/MobileNumberUtil'
import { AppCustomMobileInputField } from '../widgets/fields/AppCustomMobileInputField'

type PhoneFieldProps = Omit<ComponentProps<typeof AppCustomMobileInputField>, 'countryCodes' | 'onBlur'>

/** A telephone number of any country. The network's code is set apart once the number has been typed. */
export function PhoneField(props: PhoneFieldProps) {
  const { bean } = props
  return (
    <AppCustomMobileInputField
      {...props}
      countryCodes={getCountryCodes}
      onBlur={() => {
        bean.mobileNo = checkAndAddDashToMobileNo(bean.mobileNo)
      }}
    />
  )
}
