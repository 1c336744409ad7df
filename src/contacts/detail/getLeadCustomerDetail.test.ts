import { addDays } from 'date-fns'
import { beforeAll, expect, test } from 'vitest'
import { AppDatabase, database } from '../../db/AppDatabase'
import { CorporateLeadCustomerDBEnt, LeadActivityDBEnt, LeadCustomerDBEnt } from '../../db/contacts'
import { CityDBEnt, PostcodeMappingDBEnt } from '../../db/masterData'
import { memoryPreferences } from '../../device/memoryPreferences'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { getLeadCustomerDetail } from './getLeadCustomerDetail'

const yesterday = addDays(new Date().setMilliseconds(0), -1)

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  await database().transaction(async (rows) => {
    const city = { id: '1', cityCode: 'MUA', cityDesc: 'Muar', state: 'Johor', status: '1' }
    await rows.saveList(CityDBEnt, [CityDBEnt.newInstance(city)])
    const postcode = { id: '1', cityCode: 'MUA', postCode: '84000', status: '1' }
    await rows.saveList(PostcodeMappingDBEnt, [PostcodeMappingDBEnt.newInstance(postcode)])
    await rows.saveList(LeadCustomerDBEnt, [
      LeadCustomerDBEnt.newInstance({ leadId: 'bare' }),
      LeadCustomerDBEnt.newInstance({ leadId: 'abroad', address: '7 Rama IV', postcode: '84000', country: 'Thailand' }),
      LeadCustomerDBEnt.newInstance({
        leadId: 'person',
        callingName: 'Aminah',
        firstName: 'Siti',
        lastName: 'Aminah',
        gender: 'female',
        address: '7 Jalan Bakri',
        postcode: '84000',
        cityCode: 'MUA',
        mobileTelNo: '12-3456789',
        mobileCountryCode: '+60',
        homeTelNo: '6123 4567',
        homeCountryCode: '+65',
        officeTelNo: '6-9512345',
        faxNo: '2 123 4567',
        faxCountryCode: '+66',
      }),
    ])
    await rows.saveList(CorporateLeadCustomerDBEnt, [
      CorporateLeadCustomerDBEnt.newInstance({ leadId: 'bare company' }),
      CorporateLeadCustomerDBEnt.newInstance({
        leadId: 'company',
        companyName: 'BAYU FOODS',
        firstName: 'Luqman',
        manPower: '120',
        travelClaims: 'TRUE',
        staffPurchase: 'yes',
        companySubsidiaries: 'BAYU TRAVEL,BAYU COURIER',
        lastKavroPurchase: '2022-01-01 00:00:00',
        brands: ['', 'KAVRO', 'KAVRO'], // the first row of the form was left empty
        models: ['', 'Merak'],
      }),
    ])
    const activities = [-9, -1, 5].map((days) =>
      LeadActivityDBEnt.newInstance({
        leadActivityId: `${days}`,
        leadId: 'person',
        activityDate: addDays(yesterday, days + 1),
        status: '1',
      }),
    )
    await rows.saveList(LeadActivityDBEnt, activities)
  })
})

test('a person in full; what is planned is no contact yet', async () => {
  const contact = await getLeadCustomerDetail('person')
  expect(contact).toMatchObject({
    name: 'Aminah',
    fullName: 'Siti Aminah',
    gender: 'Female',
    lastContacted: yesterday,
    location: 'Muar, Johor',
    fullAddress: '7 Jalan Bakri, 84000 Muar, Johor',
    fullMobileNo: '+60123456789',
    mobileDisplay: '(mobile) (+60) 12-3456789\n(home) (+65) 6123 4567\n(office) 6-9512345\n(fax) (+66) 2 123 4567',
  })
  expect(contact?.toContactBean()).toMatchObject({ id: 'person', name: 'Siti Aminah', type: 'INDIVIDUAL' })
})

test('a company in full', async () => {
  const contact = await getLeadCustomerDetail('company')
  expect(contact).toMatchObject({
    fullName: 'BAYU FOODS',
    manpower: 120,
    travelClaims: true,
    staffPurchase: false,
    companySubsidiaries: ['BAYU TRAVEL', 'BAYU COURIER'],
    lastKavroPurchase: new Date(2022, 0, 1),
    corpVehicles: [
      { brand: 'KAVRO', model: 'Merak' },
      { brand: 'KAVRO', model: null },
    ],
  })
  expect(contact?.toContactBean().type).toBe('CORPORATE')
})

test.each(['bare', 'bare company'])('of a contact without any answers nothing is made up: %s', async (leadId) => {
  const contact = await getLeadCustomerDetail(leadId)
  const { fullName, fullAddress, mobileDisplay, fullMobileNo, corpVehicles } = contact ?? {}
  expect([fullName, fullAddress, mobileDisplay, fullMobileNo, corpVehicles]).toEqual(['', '', '', null, []])
})

test('a postcode from abroad is not taken for one at home', async () => {
  expect(await getLeadCustomerDetail('abroad')).toMatchObject({ city: null, state: null, fullAddress: '7 Rama IV' })
})

test('nobody has an unknown id', async () => {
  expect(await getLeadCustomerDetail('nobody')).toBeNull()
})
