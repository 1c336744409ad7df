import { Check, PenLine } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef } from 'react'
import { putInSafety } from '../../qel/ui/putInSafety'
import { QELButton } from '../../qel/ui/QELButton'
import { toastFault } from '../../widgets/dialogs/toast'
import { AppCheckbox } from '../../widgets/fields/AppCheckbox'
import { useFormField } from '../../widgets/fields/AppFormCheck'
import { AppSwitch } from '../../widgets/fields/AppSwitch'
import { bind } from '../../widgets/fields/bind'
import type { BookingBean } from '../BookingBean'
import { carsOf, followSignature, sign } from '../customerSignature'
import { getSignatureImageUrl } from '../identity'
import { openBookingTerms } from '../openBookingTerms'
import { PaperPicture } from '../papers/PaperPicture'
import { showSignatureDialog } from '../papers/showSignatureDialog'
import { usePaper } from '../papers/usePaper'
import styles from './Agreement.module.css'

interface AgreementProps {
  readonly booking: BookingBean
  /** The booking was sent: all is agreed to, and the server has the signature. */
  readonly isSent: boolean
}

/** The terms, and the customer's signature below them: on this phone, or by e-mail. */
export const Agreement = observer(function Agreement({ booking, isSent }: AgreementProps) {
  return (
    <div className={styles.agreement}>
      {isSent ? (
        <p className={styles.accepted}>
          <Check size={24} />
          Terms &amp; Conditions Accepted
        </p>
      ) : (
        <>
          <AppCheckbox
            label="I have read and accepted the Terms & Conditions."
            mandatory
            onLabelPress={openBookingTerms}
            {...bind(booking, 'termsAccepted')}
          />
          <div>
            <div className={styles.digital}>
              <h3>Digital Signature</h3>
              <AppSwitch
                label="Digital Signature"
                value={booking.isDigitalSign}
                onChange={bind(booking, 'isDigitalSign').onChange}
              />
            </div>
            <p className={styles.hint}>
              By enabling this, you will receive an email with a link to verify your purchase.
            </p>
          </div>
        </>
      )}
      {!booking.isDigitalSign && <Signature booking={booking} isSent={isSent} />}
    </div>
  )
})

const Signature = observer(function Signature({ booking, isSent }: AgreementProps) {
  const { signature } = booking
  const paper = usePaper(signature, isSent ? getSignatureImageUrl(booking.papersId) : null)
  const box = useRef<HTMLButtonElement>(null)
  const { wrong } = useFormField(isSent || signature !== null, box)
  useLayoutEffect(() => (isSent ? undefined : followSignature(booking)), [booking, isSent])
  const askToSign = async () => {
    // Once it is signed for, a car stays as it is.
    if (booking.vehicles.some(({ color }) => color?.isWithdrawn)) return toastFault('Please select another color')
    const seen = carsOf(booking) // the price list may change while the customer signs
    const drawn = await showSignatureDialog()
    if (!drawn) return
    sign(booking, drawn, seen)
    putInSafety() // no step follows that would keep it, and the customer may leave
  }
  const picture = <PaperPicture paper={paper} alt="Signature of the customer" fit="contain" />
  return (
    <section>
      <h3>Signature</h3>
      {isSent ? (
        <div className={styles.box}>{picture}</div>
      ) : (
        <QELButton
          ref={box}
          className={`${styles.box} ${wrong ? styles.wrong : ''}`}
          scaleFactor={0.1}
          aria-label={signature ? 'Signed. Sign again' : 'Sign'}
          onPress={askToSign}
        >
          {signature ? (
            picture
          ) : (
            <span className={styles.empty}>
              <PenLine size={24} />
              Tap to sign
            </span>
          )}
        </QELButton>
      )}
    </section>
  )
})
