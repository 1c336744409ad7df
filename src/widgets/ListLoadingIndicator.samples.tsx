import { ListLoadingIndicator } from './ListLoadingIndicator'

export function Turning() {
  return <ListLoadingIndicator />
}
