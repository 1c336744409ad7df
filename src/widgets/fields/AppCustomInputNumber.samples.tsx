import { observer, useLocalObservable } from 'mobx-react-lite'
import { addMoney, formatMoney, percentOf } from '../../qel/core/QELMoneyUtil'
import { AppCustomInputNumber } from './AppCustomInputNumber'
import { bind } from './bind'

export const WithTotal = observer(function WithTotal() {
  const price = useLocalObservable(() => ({ roadTax: '90.00', insurance: '1234.5' }))
  return (
    <div style={{ display: 'grid', gap: 12 }}>
      <AppCustomInputNumber label="Road Tax" {...bind(price, 'roadTax')} />
      <AppCustomInputNumber label="Insurance Premium" {...bind(price, 'insurance')} />
      <output>RM {formatMoney(addMoney(price.roadTax, price.insurance))}</output>
    </div>
  )
})

export function Discounted() {
  const price = useLocalObservable(() => ({ premium: '1200.00' }))
  const { value, onChange } = bind(price, 'premium')
  return (
    <AppCustomInputNumber
      label="Insurance Premium"
      value={() => percentOf(price.premium, '75')}
      typed={value}
      onChange={onChange}
    />
  )
}

export function Disabled() {
  return <AppCustomInputNumber label="Road Tax" isEnabled={false} value="90.00" onChange={() => undefined} />
}
