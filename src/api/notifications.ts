import { BOOLEAN, dateAs, initially, LIST_STRING, type RecordOf, record, STRING } from '../qel/core/QELEnt'

const MICROSECONDS = dateAs('yyyy-MM-dd HH:mm:ss.SSSSSS')
const TEN_MILLIONTHS = dateAs('yyyy-MM-dd HH:mm:ss.SSSSSSS')

export const MemoEnt = record('Memo', {
  memoId: STRING,
  priceListCode: STRING,
  dealerCode: STRING,
  title: STRING,
  content: STRING, // HTML
  issueDate: MICROSECONDS,
  userCategory: STRING,
  createdDate: MICROSECONDS,
  modifiedDate: MICROSECONDS,
  status: STRING,
  createdBy: STRING,
  modifiedBy: STRING,
  published: STRING,
  priceListId: STRING,
  attachments: LIST_STRING, // file names
  isRead: initially(BOOLEAN, false), // each device remembers for itself what was read
})
export interface Memo extends RecordOf<typeof MemoEnt> {}

export const AnnouncementEnt = record('Announcement', {
  announcementId: STRING,
  priceListCode: STRING,
  dealerCode: STRING,
  title: STRING,
  content: STRING, // HTML
  issueDate: MICROSECONDS,
  userCategory: STRING,
  published: STRING,
  priceListId: STRING,
  createdDate: MICROSECONDS,
  createdBy: STRING,
  modifiedDate: MICROSECONDS,
  modifiedBy: STRING,
  status: STRING,
})
export interface Announcement extends RecordOf<typeof AnnouncementEnt> {}

/** A campaign event. */
export const EventEnt = record('Event', {
  campaignId: STRING,
  title: STRING,
  venue: STRING,
  startDate: STRING, // a text that begins with yyyy-MM-dd, like endDate
  endDate: STRING,
  createdDate: TEN_MILLIONTHS,
  modifiedDate: TEN_MILLIONTHS,
  status: STRING,
  city: STRING,
  state: STRING,
  surveyFormId: STRING,
  campaignBanner: STRING,
  campaignDataOwner: STRING,
})
export interface Event extends RecordOf<typeof EventEnt> {}
