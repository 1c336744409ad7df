import layout from '../layout.module.css'

/** Stands behind a figure that is grey, since nobody knows the right one yet: who listens hears that. */
export function NotKnownYet() {
  return <span className={layout.unseen}>, not known yet, </span>
}
