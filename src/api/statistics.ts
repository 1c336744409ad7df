import {
  BOOLEAN,
  INTEGER,
  LIST_OBJECT,
  OBJECT,
  type QELEntField,
  type QELEntFields,
  type QELEntMapper,
  QELEntType,
  type RecordOf,
  record,
  STRING,
} from '../qel/core/QELEnt'

/** The whole number that a count's text holds, 0 when it holds none. */
export function wholeNumber(text: string | null): number {
  return text !== null && /^\s*[+-]?\d+\s*$/.test(text) ? Number(text) : 0
}

/** A count that travels as text. */
const COUNT: QELEntField<number> = {
  type: QELEntType.STRING,
  read: (value) => wholeNumber(STRING.read(value)),
  toJson: String,
}

export const DashboardFigureEnt = record('DashboardFigure', {
  target: INTEGER,
  actual: INTEGER,
})
export interface DashboardFigure extends RecordOf<typeof DashboardFigureEnt> {}

export const DashboardAppointmentEnt = record('DashboardAppointment', {
  actual: INTEGER,
  suggested: INTEGER,
})
export interface DashboardAppointment extends RecordOf<typeof DashboardAppointmentEnt> {}

/** A month's figures of a user or a team. */
export const DashboardDataEnt = record('DashboardData', {
  prospect: OBJECT(DashboardFigureEnt),
  booking: OBJECT(DashboardFigureEnt),
  registration: OBJECT(DashboardFigureEnt),
  appointment: OBJECT(DashboardAppointmentEnt),
  pendingBookingCount: INTEGER,
  teamLeadEngagementRate: INTEGER, // in percent
  prospectTestDrive: OBJECT(DashboardFigureEnt),
})
export interface DashboardData extends RecordOf<typeof DashboardDataEnt> {}

/** A list without which the answer has failed: it does not say that there is nobody. */
function NEEDED_LIST<F extends QELEntFields>(mapper: QELEntMapper<F>): QELEntField<RecordOf<QELEntMapper<F>>[]> {
  const list = LIST_OBJECT(mapper)
  return { ...list, read: (value) => (value == null ? null : list.read(value)) }
}

/** How many cars a person or a dealer sold. Not the booking itself. */
export const BookingEnt = record('Booking', {
  referenceId: STRING,
  name: STRING,
  designation: STRING,
  actual: STRING, // see wholeNumber
  target: STRING,
})
export interface Booking extends RecordOf<typeof BookingEnt> {}

export const AmrmtmBookingEnt = record('AmrmtmBooking', {
  bookings: NEEDED_LIST(BookingEnt),
})
export interface AmrmtmBooking extends RecordOf<typeof AmrmtmBookingEnt> {}

/** How many prospects a person or a dealer has. */
export const ProspectEnt = record('Prospect', {
  referenceId: STRING,
  name: STRING,
  designation: STRING,
  target: COUNT,
  warm: COUNT,
  hot: COUNT,
  cold: COUNT,
  testDrivePref: BOOLEAN,
})
export interface Prospect extends RecordOf<typeof ProspectEnt> {}

export const AmrmtmProspectEnt = record('AmrmtmProspect', {
  prospects: LIST_OBJECT(ProspectEnt),
  corporateProspects: LIST_OBJECT(ProspectEnt),
})
export interface AmrmtmProspect extends RecordOf<typeof AmrmtmProspectEnt> {}

/**
 * One list of the rows for people and those for companies. Who stands in both gets one row with the sums.
 * Two people may share a name, so ids count where both rows have one.
 */
export function mergeProspects(people: readonly Prospect[] | null, companies: readonly Prospect[] | null): Prospect[] {
  const rows = (people ?? []).map((row) => ({ ...row }))
  for (const added of companies ?? []) {
    const twin =
      rows.find(({ referenceId }) => referenceId && referenceId === added.referenceId) ??
      rows.find(({ referenceId, name }) => !(referenceId && added.referenceId) && name && name === added.name)
    if (!twin) {
      rows.push({ ...added })
      continue
    }
    for (const count of ['hot', 'warm', 'cold'] as const) twin[count] = (twin[count] ?? 0) + (added[count] ?? 0)
    twin.target = added.target ?? twin.target ?? 0
  }
  return rows
}

/** How many of the assigned leads a sales adviser has talked to. */
export const LeadEngagementEnt = record('LeadEngagement', {
  referenceId: STRING,
  name: STRING,
  contacted: STRING, // see wholeNumber
  notContacted: STRING,
  engagementRate: INTEGER,
  evStatus: BOOLEAN,
})
export interface LeadEngagement extends RecordOf<typeof LeadEngagementEnt> {}

export const AmrmtmLeadEnt = record('AmrmtmLead', {
  leads: NEEDED_LIST(LeadEngagementEnt),
  corporateLeads: LIST_OBJECT(LeadEngagementEnt),
})
export interface AmrmtmLead extends RecordOf<typeof AmrmtmLeadEnt> {}
