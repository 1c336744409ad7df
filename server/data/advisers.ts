import type { SA } from '../../src/api/User'
import type { Wire } from '../Wire'
import { day } from './days'
import type { DealerCode } from './dealers'
import { type Person, type SampleUser, sampleUsers, toProfile } from './users'

const ADVISERS = ['Sales Advisor', 'Sales Supervisor']

/** Colleagues of the sample users. Nobody signs in as one of them, but leads and bookings are theirs too. */
const COLLEAGUES: Record<DealerCode, [ic: string, name: string, callingName: string][]> = {
  KT01: [
    ['910322145012', 'Nadiah binti Suhaimin', 'Nadiah'],
    ['870914085031', 'Muhammad Farhan bin Jalaluddin', 'Farhan'],
    ['940706105046', 'Kok Pei Ying', 'Pei Ying'],
    ['890228145055', 'Vignesh a/l Subramani', 'Vignesh'],
    ['960811145067', 'Amirul Haziq bin Tarmizan', 'Haziq'],
    ['920505025078', 'Shalini a/p Murugesan', 'Shalini'],
    ['880119075081', 'Ooi Chun Kiat', 'Chun Kiat'],
    ['970623145094', 'Farah Izzati binti Mokhlas', 'Farah'],
    ['900930125107', 'Jeffrin anak Lunggong', 'Jeffrin'],
    ['930417145118', 'Siew Hui Min', 'Hui Min'],
    ['860802145121', 'Khairul Anwar bin Sabtuan', 'Khairul'],
    ['981225105136', 'Balqis binti Norhisyam', 'Balqis'],
    ['950216145321', 'Khairul Anwar bin Sabtuan', 'Khairul'], // like his colleague above
    ['920908145332', 'Wee Jing Yi', 'Jing Yi'],
    ['880623145343', 'Thinagaran a/l Muthusamy', 'Thinagaran'],
    ['990117105354', 'Nurul Ain binti Bahtiar', 'Ain'],
    ['910530145365', 'Foo Kar Wai', 'Kar Wai'],
    ['960412025376', 'Ummi Kalsom binti Daliman', 'Ummi'],
    ['870728145387', 'Zamree bin Lahuri', 'Zamree'],
    ['940305145398', 'Pavitra a/p Gunalan', 'Pavitra'],
    ['000821145409', 'Iqbal Danial bin Roselan', 'Iqbal'],
  ],
  BS02: [
    ['910210015143', 'Ridhwan bin Kasmuri', 'Ridhwan'],
    ['950608015158', 'Lim Xin Yee', 'Xin Yee'],
    ['880331015165', 'Prakash a/l Thangaveloo', 'Prakash'],
    ['930727015172', 'Hidayah binti Sarbini', 'Hidayah'],
    ['970102015189', 'Tay Zhi Hao', 'Zhi Hao'],
  ],
  HQ08: [
    ['900816145193', 'Syafiq Rahimi bin Dollah', 'Syafiq'],
    ['920129145204', 'Chew Sook Fern', 'Sook Fern'],
    ['890505145216', 'Gayathri a/p Selvarajoo', 'Gayathri'],
  ],
  MU03: [
    ['900412075227', 'Hazwan bin Puteh', 'Hazwan'],
    ['940918075232', 'Khoo Ee Lynn', 'Ee Lynn'],
    ['871130025243', 'Sugumar a/l Nadarajah', 'Sugumar'],
  ],
  TP04: [
    ['920801085254', 'Syuhada binti Razman', 'Syuhada'],
    ['890226085265', 'Loke Chi Hin', 'Chi Hin'],
  ],
  KW05: [
    ['930515125276', 'Elvira Jouta', 'Elvira'],
    ['881007125287', 'Donny Gimpoton', 'Donny'],
    ['961219125298', 'Nur Syazana binti Matlin', 'Syazana'],
  ],
  SG06: [
    ['910703105309', 'Azhan bin Kamsah', 'Azhan'],
    ['950124105310', 'Tiong Mun Yee', 'Mun Yee'],
  ],
}

/** Everybody who sells cars, at every dealer. */
export function sampleAdvisers(): Wire<SA>[] {
  const users = sampleUsers().filter(sells)
  const colleagues = Object.entries(COLLEAGUES).flatMap(([dealerCode, people]) =>
    people.map(([ic, name, callingName]) => ({ dealerCode, person: { ic, name, callingName, role: 'Sales Advisor' } })),
  )
  return [
    ...users.map(({ userId, profileId, icNumber, dealerCode, profile }) => ({
      ...toAdviser(userId, profileId, icNumber, dealerCode),
      profile,
    })),
    ...colleagues.map(({ dealerCode, person }, index) => {
      const profileId = String(5101 + index)
      return {
        ...toAdviser(String(1101 + index), profileId, person.ic, dealerCode),
        profile: toProfile(person satisfies Person, profileId, dealerCode),
      }
    }),
  ]
}

function sells({ profile, url }: SampleUser): boolean {
  return ADVISERS.includes(profile?.designation ?? '') && !url
}

function toAdviser(
  userId: string | null,
  profileId: string | null,
  icNumber: string | null,
  dealerCode: string | null,
) {
  return { userId, profileId, icNumber, dealerCode, createdDate: day(-700), modifiedDate: day(-90), status: '1' }
}
