import { Eye, Share2 } from 'lucide-react'
import { openWeb } from '../../device/Links'
import { shareText } from '../../device/Share'
import type { QELListItemProps } from '../../qel/ui/QELListItemRepository'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { toast } from '../../widgets/dialogs/toast'
import layout from '../../widgets/layout.module.css'
import { ModelSummary } from '../models/ModelSummary'
import styles from './LIVehicleCatalogue.module.css'
import type { VehicleCatalogueBean } from './VehicleCatalogueBean'

/** A car with its price and, for a model, the ways to its brochure. */
export function LIVehicleCatalogue({ bean }: QELListItemProps<VehicleCatalogueBean>) {
  const { name, image, price, brochureLink, isVariant } = bean
  return (
    <article className={`${layout.card} ${styles.card}`} aria-label={name ?? undefined}>
      <ModelSummary name={name} image={image} price={price}>
        {brochureLink && !isVariant && (
          <span className={styles.links}>
            <AppTextButton className={styles.link} onPress={() => view(brochureLink)}>
              <Eye size={16} /> <u>View &gt;</u>
            </AppTextButton>
            <AppTextButton className={styles.link} onPress={() => share(brochureLink)}>
              <Share2 size={16} /> <u>Share &gt;</u>
            </AppTextButton>
          </span>
        )}
      </ModelSummary>
    </article>
  )
}

async function view(brochure: string): Promise<void> {
  if (!(await openWeb(brochure))) toast('The brochure cannot be opened')
}

async function share(brochure: string): Promise<void> {
  const shared = await shareText(brochure)
  if (shared === 'COPIED') toast('Link copied')
  if (shared === 'FAILED') toast('The brochure cannot be shared')
}
