import { createRoot } from 'react-dom/client'
import { QELBusEvent } from '../../../src/qel/core/QELBusEvent'
import { QELAnimatedList } from '../../../src/qel/ui/QELAnimatedList'
import { type QELListItemProps, QELListItemRepository } from '../../../src/qel/ui/QELListItemRepository'
import { QELListViewBloc } from '../../../src/qel/ui/QELListViewBloc'

const lines = ['Model Interested:', 'Location:', 'Type of Purchase:', 'Source:']

function Row({ bean, onItemClick }: QELListItemProps) {
  return (
    <button type="button" onClick={() => onItemClick()}>
      {lines.map((line, index) => (
        <p key={line}>
          {line} <strong>{`${bean.kind} ${index}`}</strong>
        </p>
      ))}
    </button>
  )
}

QELBusEvent.build()
QELListItemRepository.register({ ContactBean: async () => Row })

const root = createRoot(document.getElementById('app') as HTMLElement)
const nextFrame = () => new Promise(requestAnimationFrame)
const nextTask = () =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel()
    port1.onmessage = resolve
    port2.postMessage(null)
  })

/** Milliseconds from opening a list until its first rows are painted. */
async function measure(count: number): Promise<number> {
  const bloc = QELListViewBloc.of(Array.from({ length: count }, () => ({ kind: 'ContactBean' as const })))
  await nextFrame()
  await nextTask()
  const start = performance.now()
  root.render(<QELAnimatedList bloc={bloc} />)
  do await nextFrame()
  while (!document.querySelector('[role=listitem]'))
  await nextTask() // runs when the frame is painted
  const time = performance.now() - start
  root.render(null)
  await nextFrame()
  return time
}

Object.assign(window, { measure })
