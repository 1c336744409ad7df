import { observer } from 'mobx-react-lite'
import { type ComponentProps, useState } from 'react'
import { getCountryCodes } from '../masterdata/countries'
import { checkAndAddDashToMobileNo } from '../model/MobileNumberUtil'
import { AppCustomMobileInputField } from '../widgets/fields/AppCustomMobileInputField'

type PhoneFieldProps = Omit<ComponentProps<typeof AppCustomMobileInputField>, 'countryCodes' | 'onBlur'> & {
  /** Leaves the number as it was typed. */
  readonly isPlain?: boolean
}

/** A telephone number of any country. One that was begun must be right. Its network's code is set apart once it is typed. */
export const PhoneField = observer(function PhoneField({ isPlain, ...props }: PhoneFieldProps) {
  const { bean, mandatory = false } = props
  const [stored] = useState(bean.mobileNo)
  return (
    <AppCustomMobileInputField
      showIcon={mandatory}
      {...props}
      mandatory={mandatory || !!bean.mobileNo}
      countryCodes={getCountryCodes}
      onBlur={() => {
        if (!isPlain && bean.mobileNo !== stored) bean.mobileNo = checkAndAddDashToMobileNo(bean.mobileNo)
      }}
    />
  )
})
