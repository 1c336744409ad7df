import { AppBookingStepper } from './AppBookingStepper'

export function First() {
  return <AppBookingStepper stepCount={4} currentStep={1} />
}

export function Between() {
  return <AppBookingStepper stepCount={6} currentStep={3} />
}

export function Last() {
  return <AppBookingStepper stepCount={5} currentStep={5} />
}
