import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import { fadeAway } from '../../qel/ui/fadeAway'
import { useSafekeeping } from '../../qel/ui/putInSafety'
import { dialogStack } from '../../qel/ui/QELDialog'
import { useTapShield } from '../../qel/ui/TapShield'
import { ScreenContext, useGoingBack } from '../../qel/ui/useGoingBack'
import { leadTo } from '../../qel/ui/useKeptFocus'
import { usePageStands } from '../../qel/ui/usePageStands'
import { AppBottomBar } from '../../widgets/bars/AppBottomBar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../../widgets/buttons/AppWhiteBackgroundRedTextButton'
import { askAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { toastFault } from '../../widgets/dialogs/toast'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import layout from '../../widgets/layout.module.css'
import type { BookingBean } from '../BookingBean'
import type { BookingStep } from '../bookingSteps'
import { AppBookingStepper } from './AppBookingStepper'
import styles from './BookingForm.module.css'
import { followSale } from './changeSale'
import { describeSteps } from './steps'

interface BookingFormProps {
  readonly booking: BookingBean
  /** What was entered up to this step may get lost. Answers whether it is kept. */
  readonly onKeep: (step: BookingFlowStep) => Promise<boolean>
  /** The user wants to leave on this step. */
  readonly onLeave: (booking: BookingBean, step: BookingFlowStep) => unknown
  /** The booking is complete, and the user wants it sent. */
  readonly onConfirm: (booking: BookingBean, step: BookingFlowStep) => unknown
}

/** A booking step by step. All steps edit the one booking, so that going back and forth loses nothing. */
export const BookingForm = observer(function BookingForm(props: BookingFormProps) {
  const { booking, onKeep, onLeave, onConfirm } = props
  const [current, setCurrent] = useState<BookingFlowStep>(BookingFlowStep.BOOKING_DETAILS)
  const [fields] = useState(() => new AppFormCheck())
  const steps = describeSteps(booking)
  const shown = steps.find(({ step }) => step === current) ?? (steps[0] as BookingStep)
  const { step, Content } = shown
  const position = steps.indexOf(shown)
  const isLast = position === steps.length - 1

  useGoingBack(() => onLeave(booking, step))
  const screen = useContext(ScreenContext)
  useSafekeeping(async () => {
    if (!screen) return
    // What cannot be kept, as on a full phone, is in this form alone, which then outlives the session.
    screen.hasUnsaved = true
    screen.hasUnsaved = !(await onKeep(step))
  })
  useTapShield(step)
  const heading = useRef<HTMLHeadingElement>(null)
  useLayoutEffect(() => leadTo(heading.current), [step])
  // On all steps: who has seen what the new terms cost may go back to the former.
  useEffect(() => followSale(booking), [booking])
  const stands = usePageStands() // the question would dim it on its way; who goes back on it has another one by then
  useEffect(() => {
    if (stands && !dialogStack.top()) askToResume(booking).then((resumed) => resumed && setCurrent(resumed))
  }, [booking, stands])

  /** The battery may run out on any step. Nobody waits until the booking is kept. */
  const go = (to: BookingFlowStep) => {
    setCurrent(to)
    onKeep(to)
  }
  const move = (by: number) => go(steps[position + by]?.step ?? step)
  const goOn = () => {
    if (isComplete(shown)) move(1)
  }
  /** Says the first thing that is missing or wrong, marks all that are, and leads to the first. */
  const isComplete = ({ check }: BookingStep) => {
    const isFilled = fields.validate()
    const { success, message } = check(booking)
    if (!success) toastFault(message ?? '')
    return success && isFilled
  }
  const confirm = () => {
    // A draft that was resumed on a late step has not passed those before it.
    const broken = steps.find(({ check }) => !check(booking).success)
    if (!broken) return onConfirm(booking, step)
    flushSync(() => setCurrent(broken.step)) // its fields are there to be marked
    isComplete(broken)
  }

  return (
    <>
      <AppForm key={step.value} ref={fadeAway} check={fields} className={`${layout.page} ${styles.page}`}>
        <header className={`${layout.card} ${styles.head}`}>
          <h2 ref={heading} className={styles.title}>
            <span className={styles.number}>STEP {position + 1}: </span>
            {step.getTitle(booking.isFleet)}
          </h2>
          <AppBookingStepper stepCount={steps.length} currentStep={position + 1} />
        </header>
        <Content booking={booking} steps={steps} onEdit={go} />
      </AppForm>
      <AppBottomBar>
        {/* Keeps the main button at its end. */}
        {position === 0 ? (
          <span />
        ) : (
          <AppWhiteBackgroundRedTextButton
            ref={fadeAway}
            className={layout.appearing}
            scaleFactor={0.4}
            onPress={() => move(-1)}
          >
            Back
          </AppWhiteBackgroundRedTextButton>
        )}
        <AppRedButton scaleFactor={0.4} onPress={isLast ? confirm : goOn}>
          {isLast ? 'Confirm' : 'Next >'}
        </AppRedButton>
      </AppBottomBar>
    </>
  )
})

/** The step where the user left a draft, if they want to go on there. */
async function askToResume({ previousBookingStep: step, isFleet }: BookingBean): Promise<BookingFlowStep | null> {
  if (!step || step === BookingFlowStep.BOOKING_DETAILS) return null
  const isWanted = await askAppConfirmCancelDialog({
    title: 'Resume booking',
    message: `Resume from ${step.getTitle(isFleet)}?`,
    rightButton: 'Yes',
    leftButton: 'No',
  })
  return isWanted ? step : null
}
