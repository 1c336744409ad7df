import { useState } from 'react'
import { AppForm } from '../../widgets/fields/AppForm'
import layout from '../../widgets/layout.module.css'
import { CorporateProspectBean } from './CorporateProspectBean'
import { CorporateProspectFields } from './CorporateProspectFields'

export const fullWidth = true
export const withData = true

export function NewCompany() {
  const [bean] = useState(() => new CorporateProspectBean())
  return (
    <AppForm className={layout.page}>
      <CorporateProspectFields bean={bean} />
    </AppForm>
  )
}
