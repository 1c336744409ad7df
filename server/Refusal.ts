/** What the server does not do for who asks. It is answered as its verdict, with the message for the user. */
export class Refusal extends Error {}
