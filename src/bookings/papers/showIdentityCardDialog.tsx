import { Camera } from 'lucide-react'
import { useState } from 'react'
import { type AppImageBean, appImageFromPhoto } from '../../model/AppImageBean'
import { showQELDialogForResult } from '../../qel/ui/QELDialog'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppCloseButton } from '../../widgets/buttons/AppCloseButton'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { toast } from '../../widgets/dialogs/toast'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import { ListSheet } from '../../widgets/pickers/ListSheet'
import { showSelectImage } from '../../widgets/pictures/SelectImageDialog'
import { EmptySide, IdentityCardSide } from './IdentityCardSide'
import styles from './showIdentityCardDialog.module.css'

export interface IdentityCard {
  readonly front: AppImageBean | null
  readonly back: AppImageBean | null
}

/**
 * Has both sides of an identity card photographed, or of what the customer has in its place, such as a "Passport".
 * Null when the user leaves without saving. `onPhoto` is handed the card with each photo, before it is saved.
 */
export function showIdentityCardDialog(
  card: IdentityCard,
  documentName: string,
  onPhoto: (card: IdentityCard) => unknown,
): Promise<IdentityCard | null> {
  return showQELDialogForResult<IdentityCard | null>(
    (close) => <IdentityCardDialog card={card} documentName={documentName} onPhoto={onPhoto} close={close} />,
    { label: `Scan ${documentName}`, alignment: 'fill' },
  )
}

interface IdentityCardDialogProps {
  readonly card: IdentityCard
  readonly documentName: string
  readonly onPhoto: (card: IdentityCard) => unknown
  readonly close: (card: IdentityCard | null) => void
}

function IdentityCardDialog({ card: stored, documentName, onPhoto, close }: IdentityCardDialogProps) {
  const [card, setCard] = useState(stored)
  const capture = async (side: keyof IdentityCard) => {
    const image = await photograph(documentName)
    if (!image) return
    const taken = { ...card, [side]: image }
    setCard(taken)
    onPhoto(taken)
  }
  return (
    <ListSheet gap={70} head={`Scan ${documentName}`} action={<AppCloseButton onPress={() => close(null)} />}>
      <div className={styles.sides}>
        <p>After scanning the front &amp; back of {documentName}, tap "Save" to continue with the booking process.</p>
        <Side label="Front" image={card.front} documentName={documentName} onCapture={() => capture('front')} />
        <Side label="Back" image={card.back} documentName={documentName} onCapture={() => capture('back')} />
      </div>
      <AppBottomNavigationBarSingleButton label="Save" onPress={() => close(card)} />
    </ListSheet>
  )
}

/** Null when the user thinks better of it, or hears why the photo cannot be used. */
async function photograph(documentName: string): Promise<AppImageBean | null> {
  const photo = await showSelectImage(`Add ${documentName} By`)
  if (!photo) return null
  const { data, message } = await whileLoading(() => appImageFromPhoto(photo))
  if (!data) toast(message ?? '')
  return data
}

interface SideProps {
  readonly label: string
  readonly image: AppImageBean | null
  readonly documentName: string
  readonly onCapture: () => unknown
}

function Side({ label, image, documentName, onCapture }: SideProps) {
  return (
    <section className={styles.side}>
      <div className={styles.head}>
        <h3>{label}</h3>
        {image && (
          <AppTextButton aria-label={`Retake ${label}`} onPress={onCapture}>
            Retake &gt;
          </AppTextButton>
        )}
      </div>
      {image ? (
        <IdentityCardSide image={image} name={`${label} of ${documentName}`} />
      ) : (
        <EmptySide onPress={onCapture}>
          <span className={styles.hint}>
            <Camera size={30} />
            Tap to scan the {label.toLowerCase()} of {documentName}
          </span>
        </EmptySide>
      )}
    </section>
  )
}
