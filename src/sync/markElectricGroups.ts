import { isOffered } from '../db/conditions'
import { ModelGroupDBEnt, ModelTypeDBEnt } from '../db/vehicles'
import { and, equals, oneOf } from '../qel/database/QELDBQuery'
import type { QELDBTransaction } from '../qel/database/QELDBTransaction'
import { getQuickProfile } from '../user/UserBloc'

/** A model is electric when one of its offered variants is. The server tells it only of variants. */
export async function markElectricGroups(rows: QELDBTransaction): Promise<void> {
  const where = and(equals('evStatus', true), isOffered(getQuickProfile()?.dealerCode))
  const variants = await rows.getList(ModelTypeDBEnt, { where })
  const electric = variants.map(({ modelGroupId }) => modelGroupId)
  rows.updatePartial(ModelGroupDBEnt, { evStatus: false }, and())
  rows.updatePartial(ModelGroupDBEnt, { evStatus: true }, oneOf('modelGroupId', electric))
}
