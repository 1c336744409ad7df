const LEAST = 2000
const PER_CHARACTER = 60

/** How long a message that goes by itself stays: two seconds, or as long as it takes to read it. */
export function readingTime(message: string): number {
  return Math.max(LEAST, message.length * PER_CHARACTER)
}
