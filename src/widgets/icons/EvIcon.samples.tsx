import { EvIcon } from './EvIcon'

export function BesideText() {
  return (
    <span>
      Sanjung EV <EvIcon />
    </span>
  )
}
