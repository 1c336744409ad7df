import { type CodeOf, codeSet } from '../../model/codeSet'

/** How the home greets the user at a time of the day. */
export const GreetingType = codeSet('GreetingType', {
  MORNING: { text: 'Good Morning', isDark: false },
  AFTERNOON: { text: 'Good Afternoon', isDark: false },
  EVENING: { text: 'Good Evening', isDark: true },
  NIGHT: { text: 'Good Evening', isDark: true },
})
export type GreetingType = CodeOf<typeof GreetingType>

export function getGreeting(now: Date): GreetingType {
  const hour = now.getHours()
  if (hour < 6 || hour >= 21) return GreetingType.NIGHT
  if (hour < 12) return GreetingType.MORNING
  return hour < 18 ? GreetingType.AFTERNOON : GreetingType.EVENING
}
