import type { MouseEvent } from 'react'
import { toCents } from '../../qel/core/QELMoneyUtil'

/** Selects an amount of zero at each tap: typed before its digits, a 5 would make it 50.00. */
export function selectZero({ currentTarget: input }: MouseEvent<HTMLInputElement | HTMLTextAreaElement>): void {
  // After the click of a mouse the browser still sets the cursor.
  setTimeout(() => toCents(input.value) === 0n && input.select())
}
