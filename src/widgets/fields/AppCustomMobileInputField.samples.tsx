import { useState } from 'react'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { checkAndAddDashToMobileNo } from '../../model/MobileNumberUtil'
import { AppCustomMobileInputField } from './AppCustomMobileInputField'
import { JudgedForm } from './JudgedForm'
import { sampleCountryCodes } from './sampleEntries'

export function Filled() {
  const [mobile] = useState(() => new ContactNumberBean({ mobileNo: '123456789' }))
  return (
    <AppCustomMobileInputField
      label="Mobile"
      placeholder="Enter your mobile no."
      showIcon
      bean={mobile}
      countryCodes={sampleCountryCodes}
      onBlur={() => {
        mobile.mobileNo = checkAndAddDashToMobileNo(mobile.mobileNo)
      }}
    />
  )
}

export function Wrong() {
  const [mobile] = useState(() => new ContactNumberBean())
  return (
    <JudgedForm>
      <AppCustomMobileInputField
        label="Mobile"
        placeholder="Enter your mobile no."
        mandatory
        bean={mobile}
        countryCodes={sampleCountryCodes}
      />
    </JudgedForm>
  )
}
