import { Component, type ReactNode } from 'react'
import { errorText, logQEL } from '../core/logQEL'
import { forgetFailures } from './loadComponent'
import styles from './QELErrorBoundary.module.css'
import { QELNavigator } from './QELNavigator'

interface QELErrorBoundaryProps {
  readonly goBack?: () => void
  readonly children: ReactNode
}

/** Keeps the failure of one screen or dialog from taking the whole app down. */
export class QELErrorBoundary extends Component<QELErrorBoundaryProps, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: unknown) {
    logQEL('QELScreen', `A screen could not be shown : ${errorText(error)}`)
    reportError(error)
  }

  private readonly tryAgain = () => {
    forgetFailures()
    this.setState({ failed: false })
  }

  override render() {
    if (!this.state.failed) return this.props.children
    return (
      <div role="alert" className={styles.notice}>
        <p>This page could not be shown.</p>
        <button type="button" onClick={this.tryAgain}>
          Try Again
        </button>
        <button type="button" onClick={this.props.goBack ?? (() => QELNavigator.back())}>
          Go Back
        </button>
      </div>
    )
  }
}
