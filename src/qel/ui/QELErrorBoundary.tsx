import { Component, type ReactNode } from 'react'
import { errorText, logQEL } from '../core/logQEL'
import { QELNavigator } from './QELNavigator'

/** Keeps the failure of one screen from taking the whole app down. */
export class QELErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: unknown) {
    logQEL('QELScreen', `A screen could not be shown : ${errorText(error)}`)
    reportError(error)
  }

  override render() {
    if (!this.state.failed) return this.props.children
    return (
      <div role="alert" style={{ margin: 'auto', padding: 32, textAlign: 'center' }}>
        <p>This page could not be shown.</p>
        <button type="button" onClick={() => this.setState({ failed: false })}>
          Try again
        </button>{' '}
        <button type="button" onClick={() => QELNavigator.back()}>
          Go back
        </button>
      </div>
    )
  }
}
