import { logQEL } from '../core/logQEL'

/** Where the events of the log go. */
export interface QELLogReporter {
  /** Fails when the event is to be handed over once more, at the next start. */
  report(name: string, properties: Readonly<Record<string, string | null>>): void | Promise<void>
}

/** Sends nothing anywhere: events are only to be read on the device that they happened on. */
export const developerLog: QELLogReporter = {
  report: (name, properties) => logQEL('QELLog', `${name}\n${JSON.stringify(properties, null, 2)}`),
}
