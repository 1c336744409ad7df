/** What the user may not do, or not any more. The server does nothing, and they are told why. */
export class Refusal extends Error {}

export const GIVEN_AWAY = 'This was given to somebody else meanwhile.'
