import { QELDatabase } from '../qel/database/QELDatabase'
import type { QELDatabaseModel } from '../qel/database/QELDBMigration'
import { BookingDBEnt, BookingDraftDBEnt } from './bookings'
import { DeviceCalendarReminderDBEnt, EventDBEnt } from './calendar'
import { CorporateLeadCustomerDBEnt, LeadActivityDBEnt, LeadCustomerDBEnt, LeadInterestDBEnt } from './contacts'
import { DealerDBEnt, DealerTargetDBEnt, SADBEnt } from './dealers'
import { CityDBEnt, ConfigDBEnt, CountryCodeDBEnt, PostcodeMappingDBEnt } from './masterData'
import { AnnouncementDBEnt, GeneralNotificationDBEnt, MemoDBEnt } from './notifications'
import {
  AccessoryDBEnt,
  BrandModelDBEnt,
  ColorDBEnt,
  ModelGroupDBEnt,
  ModelTypeDBEnt,
  PriceDBEnt,
  PriceTypeDBEnt,
  SpecFieldDBEnt,
  SpecGroupDBEnt,
  SpecValueDBEnt,
} from './vehicles'

/** The device's copy of the server's data, and what was entered but not sent yet. */
export const AppDatabase: QELDatabaseModel = {
  databaseName: 'davavor.db',
  entities: [
    LeadCustomerDBEnt,
    LeadInterestDBEnt,
    LeadActivityDBEnt,
    DealerTargetDBEnt,
    EventDBEnt,
    SADBEnt,
    BookingDBEnt,
    SpecGroupDBEnt,
    SpecFieldDBEnt,
    SpecValueDBEnt,
    ModelGroupDBEnt,
    ModelTypeDBEnt,
    PriceDBEnt,
    AccessoryDBEnt,
    ColorDBEnt,
    PriceTypeDBEnt,
    ConfigDBEnt,
    MemoDBEnt,
    AnnouncementDBEnt,
    CityDBEnt,
    PostcodeMappingDBEnt,
    CountryCodeDBEnt,
    BrandModelDBEnt,
    CorporateLeadCustomerDBEnt,
    GeneralNotificationDBEnt,
    BookingDraftDBEnt,
    DeviceCalendarReminderDBEnt,
    DealerDBEnt,
  ],
}

/** The app's tables. Start-up has opened them before the first screen. */
export function database(): QELDatabase {
  return QELDatabase.get(AppDatabase.databaseName)
}

/**
 * Removes what belongs to a user, drafts that were never sent included, also from where the file keeps removed rows. Only
 * the links into the phone's calendar stay, as its events do. False when anything else is left.
 */
export async function clearAllTables(): Promise<boolean> {
  const isCleared = await database().transaction((rows) => {
    for (const table of AppDatabase.entities) if (table !== DeviceCalendarReminderDBEnt) rows.clear(table)
  }, 'Clear all tables')
  // Where that fails, as on a full phone, the remains go with the next change of user: nobody is kept from signing in.
  if (isCleared) await database().purge()
  return isCleared
}
