/** Ends the wait for what was called off. It is no fault: nobody has to catch it, and no log tells of it. */
export class CalledOff extends Error {}
