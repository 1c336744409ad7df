import type { Operation } from '../Operation'
import { accountOperations } from './account'
import { pushOperations } from './push'

/** Every server call. A new family of calls is a file beside this one, named here. */
export const operations: Operation[] = [...accountOperations, ...pushOperations]
