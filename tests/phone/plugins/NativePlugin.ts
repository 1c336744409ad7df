/**
 * What a plugin's native half answers to each of its methods. One that throws refuses the call. A method that a phone
 * does not know is left out: the page then says so, as on the phone.
 */
export type NativePlugin = Record<string, (options: never) => unknown>

export type Platform = 'android' | 'ios'
