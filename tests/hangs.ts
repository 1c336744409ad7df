/**
 * How long a test waits for anything, in milliseconds. Only what hangs takes so long, also on a slow machine that is
 * busy with other things. Who is at work on a test names fewer seconds.
 */
export const hangs = Number(process.env.WAIT || 60) * 1000
