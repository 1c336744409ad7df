/** Somebody else looks after it by now. The server does nothing, and the user is told. */
export class GivenAway extends Error {
  constructor() {
    super('This was given to somebody else meanwhile.')
  }
}
