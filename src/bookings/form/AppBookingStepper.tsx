import { Check } from 'lucide-react'
import { fadeAway } from '../../qel/ui/fadeAway'
import styles from './AppBookingStepper.module.css'

interface AppBookingStepperProps {
  readonly stepCount: number
  /** Counted from 1. */
  readonly currentStep: number
}

/** How far a booking is: a circle for each of its steps, those behind the user ticked off. */
export function AppBookingStepper({ stepCount, currentStep }: AppBookingStepperProps) {
  const steps = Array.from({ length: stepCount }, (_, index) => index + 1)
  return (
    <ol key={stepCount} ref={fadeAway} className={styles.steps} aria-label={`Step ${currentStep} of ${stepCount}`}>
      {steps.map((step) => (
        <li key={step} aria-current={step === currentStep ? 'step' : undefined}>
          <span className={`${styles.circle} ${step <= currentStep ? styles.reached : ''}`}>
            {step < currentStep ? <Check size={22} aria-label={`${step}, done`} /> : step}
          </span>
        </li>
      ))}
    </ol>
  )
}
