import { useState } from 'react'
import { QELButton } from './QELButton'
import { showQELDialog } from './QELDialog'

const card = { padding: 24, borderRadius: 14, background: '#fff' }

/** A tap beside the dialog closes it, as the back key does. */
export function BesideClosesIt() {
  const open = () => {
    showQELDialog(() => <p style={card}>Tap beside me</p>, { label: 'Hint' })
  }
  return <QELButton onPress={open}>Open</QELButton>
}

/** Work that ends at once takes its dialog away before anybody sees it. */
export function ClosedAtOnce() {
  const [followed, setFollowed] = useState(0)
  const open = () => {
    showQELDialog(() => <p style={card}>Loading</p>, { label: 'Loading' }).dismiss(() => setFollowed(followed + 1))
  }
  return <QELButton onPress={open}>Went on: {followed}</QELButton>
}

/** The first dialog closes itself and leaves the second open. */
export function OneOverAnother() {
  const open = () => {
    const first = showQELDialog(
      () => (
        <div style={card}>
          <QELButton onPress={openSecond}>Open second</QELButton>
        </div>
      ),
      { label: 'First' },
    )
    const openSecond = () => {
      showQELDialog(
        (second) => (
          <div style={card}>
            <QELButton onPress={() => first.dismiss()}>Close first</QELButton>{' '}
            <QELButton onPress={() => second.dismiss()}>Close second</QELButton>
          </div>
        ),
        { label: 'Second', alignment: 'bottom' },
      )
    }
  }
  return <QELButton onPress={open}>Open first</QELButton>
}
