/** What the days need of the app. A phone loads all of it anew with each start. */
export { holdSessionKey } from '../../src/api/SessionKey'
export { changeCompany, changePerson, deleteContact } from '../../src/contacts/contactChanges'
export { AppDatabase } from '../../src/db/AppDatabase'
export { QELBusEvent } from '../../src/qel/core/QELBusEvent'
export { QELSharedPref } from '../../src/qel/core/QELSharedPref'
export { QELDatabase } from '../../src/qel/database/QELDatabase'
export { SyncBloc } from '../../src/sync/SyncBloc'
export { clearAllRecords, dropLateAnswers } from '../../src/sync/synchronise'
