/** Keeps an amount on one line with its currency. */
export const keepAmounts = (text: string) => text.replace(/\bRM (?=\d)/g, 'RM\u00a0')
