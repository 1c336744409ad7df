import type { AppSelectionBeanInterface } from './AppSelectionBeanInterface'

export interface TimeOfDay {
  readonly hour: number
  readonly minute: number
}

/** A chosen time of day, shown as 09:05. */
export class AppTimeSelectionBean implements AppSelectionBeanInterface {
  readonly time: TimeOfDay

  constructor({ time }: { time: TimeOfDay }) {
    this.time = time
  }

  getTitle(): string {
    return [this.time.hour, this.time.minute].map((part) => `${part}`.padStart(2, '0')).join(':')
  }
}
