import layout from './layout.module.css'

export function PageWithCards() {
  return (
    <main className={layout.page}>
      <section className={layout.card} style={{ padding: 16 }}>
        A screen's content stands on cards.
      </section>
      <section className={layout.card} style={{ padding: 16 }}>
        What does not fit is scrolled to.
      </section>
    </main>
  )
}

export function DividedColumn() {
  return (
    <div className={layout.dividedColumn}>
      <p style={{ padding: 12 }}>First</p>
      {null}
      <p style={{ padding: 12 }}>Second</p>
    </div>
  )
}

export function DividedRow() {
  return (
    <div className={layout.dividedRow}>
      <span style={{ padding: 12 }}>4 leads</span>
      <span style={{ padding: 12 }}>18 prospects</span>
      <span style={{ padding: 12 }}>7 test drives</span>
    </div>
  )
}

export function FadingLine() {
  return <p className={layout.fadingLine}>Sanjung 1.3 G CVT Premium with the long list of options that nobody reads</p>
}
