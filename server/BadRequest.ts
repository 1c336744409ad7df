/** What no app should send. It is answered with HTTP 400 and the message. */
export class BadRequest extends Error {}
