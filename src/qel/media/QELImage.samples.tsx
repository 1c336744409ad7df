import { QELImage } from './QELImage'

export function Loaded() {
  return <QELImage address="/favicon.svg" alt="The maker's mark" width={160} height={100} fit="contain" />
}

export function Failed() {
  return <QELImage address="data:image/png;base64,AAAA" alt="A car" width={160} height={100} />
}

export function FailedWithOwnView() {
  return <QELImage address="data:image/png;base64,AAAA" alt="A car" errorWidget={<em>No picture yet</em>} />
}
