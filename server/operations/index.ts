import type { Operation } from '../Operation'
import { accountOperations } from './account'
import { masterDataOperations } from './masterData'
import { notificationOperations } from './notifications'
import { pushOperations } from './push'
import { userOperations } from './user'

/** Every server call. A new family of calls is a file beside this one, named here. */
export const operations: Operation[] = [
  ...accountOperations,
  ...pushOperations,
  ...userOperations,
  ...masterDataOperations,
  ...notificationOperations,
]
