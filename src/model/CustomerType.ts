/** What a tab of the contacts screen lists. */
export type CustomerType = 'CONTACT' | 'LEAD' | 'PROSPECT' | 'TESTDRIVE'
