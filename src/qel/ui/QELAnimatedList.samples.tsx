import { type CSSProperties, useState } from 'react'
import { wait } from '../core/QELCodeUtil'
import { QELAnimatedHeaderList } from './QELAnimatedHeaderList'
import { QELAnimatedList } from './QELAnimatedList'
import { QELButton } from './QELButton'
import { type QELListItemProps, QELListItemRepository } from './QELListItemRepository'
import { QELListViewBloc } from './QELListViewBloc'

export const fullWidth = true

interface SampleBean {
  readonly kind: 'SampleBean'
  readonly name: string
  readonly lines: number
}

const screen: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  height: 600,
  background: 'var(--background-gray)',
}

const card: CSSProperties = {
  display: 'block',
  width: '100%',
  padding: 16,
  borderRadius: 'var(--radius-card)',
  background: 'var(--white)',
  boxShadow: 'var(--shadow-card)',
  textAlign: 'left',
}

function SampleRow({ bean, onItemClick }: QELListItemProps<SampleBean>) {
  return (
    <QELButton style={card} onPress={() => onItemClick()}>
      <strong>{bean.name}</strong>
      {Array.from({ length: bean.lines }, (_, line) => (
        <div key={line}>Model Interested: Sanjung 1.3</div>
      ))}
    </QELButton>
  )
}

declare module './QELListItemRepository' {
  interface ListBeanTable {
    SampleBean: SampleBean
  }
}
QELListItemRepository.register({ SampleBean: async () => SampleRow })

/** Customers of different heights. */
function customers(count: number): SampleBean[] {
  return Array.from({ length: count }, (_, index) => ({
    kind: 'SampleBean',
    name: `Customer ${index + 1}`,
    lines: (index * 7) % 5,
  }))
}

function loads(count: number, milliseconds = 0) {
  return new QELListViewBloc(async () => {
    await wait(milliseconds)
    return { data: customers(count), success: true, message: '' }
  })
}

export function TenThousandRows() {
  const [bloc] = useState(() => loads(10_000))
  const [clicked, setClicked] = useState('')
  return (
    <div style={screen}>
      <output>{clicked}</output>
      <QELAnimatedHeaderList
        bloc={bloc}
        label="Customers"
        padding={16}
        swipeRefresh
        header={<h4>All customers</h4>}
        fixedLastItem={<p style={{ textAlign: 'center' }}>All items displayed</p>}
        onItemClick={(bean, code) => setClicked(`${bean.name}, ${code}`)}
      />
    </div>
  )
}

/** Leaving the list and coming back shows it as it was. */
export function ComingBack() {
  const [bloc] = useState(() => loads(3))
  const [open, setOpen] = useState(true)
  return (
    <div style={screen}>
      <QELButton onPress={() => setOpen(!open)}>{open ? 'Leave' : 'Come back'}</QELButton>
      {open && <QELAnimatedHeaderList bloc={bloc} padding={16} fixedLastItem={<p>All items displayed</p>} />}
    </div>
  )
}

export function Empty() {
  const [bloc] = useState(() => loads(0))
  return (
    <div style={screen}>
      <QELAnimatedList bloc={bloc} placeHolder={<p>No contacts yet</p>} />
    </div>
  )
}

export function Loading() {
  const [bloc] = useState(() => new QELListViewBloc<SampleBean>(() => new Promise(() => {})))
  return (
    <div style={screen}>
      <QELAnimatedList bloc={bloc} />
    </div>
  )
}

export function FailingLoader() {
  const [bloc] = useState(() => {
    let load = 0
    return new QELListViewBloc<SampleBean>(async () => {
      await wait(300)
      if (load++ > 0) throw new Error('No connection')
      return { data: customers(3), success: true, message: '' }
    })
  })
  return (
    <div style={screen}>
      <QELAnimatedHeaderList bloc={bloc} padding={16} swipeRefresh />
    </div>
  )
}
