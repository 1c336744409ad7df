import { formatNumber } from '../src/qel/core/QELStringUtil'

/** An amount as records carry it, such as "1234.50". */
export const money = (amount: number) => formatNumber(amount, { showComma: false }) as string
