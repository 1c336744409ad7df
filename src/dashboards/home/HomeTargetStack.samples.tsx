import { HomeTargetStack } from './HomeTargetStack'

const booked = { label: 'Bookings', onPress: () => {} }

export const Known = () => <HomeTargetStack {...booked} value={9} targetText="Target : 12" />
export const Large = () => <HomeTargetStack {...booked} value={12345} targetText="Target : 10000" />
export const Rate = () => (
  <HomeTargetStack value={36} unit="%" label={"Team's Lead\nEngagement\nRate"} onPress={() => {}} />
)
export const Unknown = () => <HomeTargetStack {...booked} value={null} targetText="Target : 0" />
