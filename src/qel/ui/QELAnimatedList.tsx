import { observer } from 'mobx-react-lite'
import {
  type CSSProperties,
  type ReactNode,
  useCallback,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { type CacheSnapshot, Virtualizer, type VirtualizerHandle } from 'virtua'
import styles from './QELAnimatedList.module.css'
import { type QELListItemAnimation, useListItemAnimation } from './QELListItemAnimation'
import { type QELListBean, QELListItemRepository } from './QELListItemRepository'
import type { QELListViewBloc } from './QELListViewBloc'
import { QELProgressRing } from './QELProgressRing'
import { QELSwipeRefresh } from './QELSwipeRefresh'
import { tell } from './SpokenText'
import { useBusEvent } from './useBusEvent'
import { useComingBack } from './useComingBack'
import { useKeptPlace } from './useKeptPlace'

export interface QELAnimatedListProps<Bean extends QELListBean> {
  readonly bloc: QELListViewBloc<Bean>
  /** What a screen reader calls the list. */
  readonly label?: string
  /** Hears from the rows; a plain tap on a row has the code "normal". */
  readonly onItemClick?: (bean: Bean, code: string, index: number) => unknown
  /** Whether the list can be pulled down to load it anew. */
  readonly swipeRefresh?: boolean
  readonly itemAnimation?: QELListItemAnimation
  /** How long a row takes to come in, and how long after the row before. */
  readonly duration?: number
  /** Scrolls with the rows, above them. */
  readonly header?: ReactNode
  /** Stands below the last row. */
  readonly fixedLastItem?: ReactNode
  /** Stands in the place of the rows when there are none. */
  readonly placeHolder?: ReactNode
  /** The gap between two rows. */
  readonly middleDivider?: number
  /** The space around the rows. */
  readonly padding?: CSSProperties['padding']
  /**
   * Tells the row that the list begins with in view when it is filled; those before it are scrolled back to. Without such a row
   * the list begins at its end.
   */
  readonly startAt?: (bean: Bean) => boolean
  /** Asks for the records anew whenever the user comes back from another page or screen, not only after a while away. */
  readonly alwaysAsksAgain?: boolean
  /** Roughly how high a row is, where that is far more than a card: at first no more are drawn than are seen. */
  readonly rowHeight?: number
  /** Whether the list is only as high as its rows. */
  readonly shrinkWrap?: boolean
}

/** More than what stands below the last row. */
const BELOW_LAST_ROW = 200

/** A scrolling list of any length. It loads its records when it is first shown, and has them follow the bus from then on. */
export const QELAnimatedList = observer(function QELAnimatedList<Bean extends QELListBean>({
  bloc,
  label,
  onItemClick,
  swipeRefresh = false,
  itemAnimation = 'SLIDE',
  duration = 150,
  header,
  fixedLastItem,
  placeHolder,
  middleDivider = 0,
  padding,
  startAt,
  alwaysAsksAgain,
  rowHeight = 100,
  shrinkWrap = false,
}: QELAnimatedListProps<Bean>) {
  const scroller = useRef<HTMLDivElement>(null)
  const above = useRef<HTMLDivElement>(null)
  const rows = useRef<HTMLDivElement>(null)
  const [startMargin, setStartMargin] = useState(0)
  const [focused, setFocused] = useState<number | null>(null)

  useLayoutEffect(() => {
    if (!bloc.loaded && !bloc.running) bloc.reload()
  }, [bloc])
  useBusEvent((news) => bloc.hear(news))
  useComingBack(() => bloc.loaded && !bloc.running && bloc.askAgain(), { fromAnywhere: alwaysAsksAgain })

  useLayoutEffect(() => {
    const observer = new ResizeObserver(() => setStartMargin(rows.current?.offsetTop ?? 0))
    if (above.current) observer.observe(above.current)
    return () => observer.disconnect()
  }, [])

  const coming = useListItemAnimation({ scroller, rows, animation: itemAnimation, duration, since: bloc.filledAt })

  const latestClick = useRef(onItemClick)
  useLayoutEffect(() => {
    latestClick.current = onItemClick
  })
  const click = useCallback(
    (bean: QELListBean, code: string, index: number) => latestClick.current?.(bean as Bean, code, index),
    [],
  )

  const { items } = bloc
  const kinds = useMemo(() => [...new Set(items.map((bean) => bean.kind))], [items])
  const hasRows = kinds.map((kind) => QELListItemRepository.get(kind)).every((row) => row !== null)
  const shown = hasRows ? items : []
  const loading = !bloc.loaded || bloc.running === 'LOADING' || !hasRows
  const empty = shown.length === 0
  const replaced = empty && !loading && placeHolder !== undefined

  // Until the first rows are measured. By itself the library takes 40 pixels, and draws screenfuls of cards to find out.
  const [unmeasured] = useState<CacheSnapshot>(() => [[], rowHeight])
  const virtualizer = useRef<VirtualizerHandle>(null)
  useKeptPlace({ virtualizer, rows: shown, startMargin, since: bloc.filledAt })
  const start = useEffectEvent(() => {
    if (!startAt || shown.length === 0) return
    const index = shown.findIndex(startAt)
    // For a moment the place that is wanted is held while rows are measured, unless another one is wanted: also the top is.
    if (index === 0) virtualizer.current?.scrollTo(0)
    else if (index > 0) virtualizer.current?.scrollToIndex(index, { offset: -middleDivider })
    else virtualizer.current?.scrollToIndex(shown.length - 1, { align: 'end', offset: BELOW_LAST_ROW })
  })
  useLayoutEffect(() => {
    if (bloc.filledAt && hasRows) start()
  }, [bloc.filledAt, hasRows])

  const content = (
    <>
      <div ref={above}>{header}</div>
      <div style={{ padding }}>
        {/* biome-ignore lint/a11y/useSemanticElements: other elements stand between a list and its items */}
        <div ref={rows} role="list" aria-label={label} aria-busy={loading}>
          <Virtualizer
            ref={virtualizer}
            data={shown}
            scrollRef={scroller}
            startMargin={startMargin}
            cache={unmeasured}
            keepMounted={focused === null ? [] : [focused]}
          >
            {(bean, index) => (
              <ListRow
                key={index}
                bean={bean}
                index={index}
                count={shown.length}
                gap={middleDivider}
                list={bloc}
                onShown={coming.onShown}
                onClick={click}
                onFocus={setFocused}
              />
            )}
          </Virtualizer>
        </div>
        {!replaced && (!empty || !loading) && fixedLastItem && (
          <LastItem count={shown.length} onShown={coming.onShown}>
            {fixedLastItem}
          </LastItem>
        )}
      </div>
      {loading && (
        <div className={styles.loading}>
          <QELProgressRing size={40} />
        </div>
      )}
      {replaced && placeHolder}
    </>
  )

  const noteMove = () => {
    bloc.isMoved = true
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only notes whether the user has scrolled
    <div
      ref={scroller}
      className={`${styles.list} ${shrinkWrap ? styles.shrunk : ''}`}
      onScroll={coming.onScroll}
      onTouchMove={noteMove}
      onWheel={noteMove}
      onKeyDown={noteMove}
    >
      {swipeRefresh && (header !== undefined || !replaced) ? (
        <QELSwipeRefresh scroller={scroller} canRefresh={bloc.loaded && !bloc.running} onRefresh={() => bloc.refresh()}>
          {content}
        </QELSwipeRefresh>
      ) : (
        content
      )}
    </div>
  )
})

interface LastItemProps {
  readonly count: number
  readonly onShown: (item: HTMLElement, index: number) => void
  readonly children: ReactNode
}

/** Takes its turn after the last of the rows that come in. */
function LastItem({ count, onShown, children }: LastItemProps) {
  const item = useRef<HTMLDivElement>(null)
  const formerCount = useRef(0)
  useLayoutEffect(() => {
    if (item.current && count > formerCount.current) onShown(item.current, count)
    formerCount.current = count
  }, [count, onShown])
  return <div ref={item}>{children}</div>
}

/** The text of what has the focus in a row. */
function focusedIn(row: Element | null): string {
  const focused = document.activeElement as HTMLElement | null
  // biome-ignore lint/performance/useDomNodeTextContent: without the layout, words run into each other
  return (row?.contains(focused) && focused?.innerText) || ''
}

interface ListRowProps {
  readonly bean: QELListBean
  readonly index: number
  readonly count: number
  readonly gap: number
  readonly list: QELListViewBloc
  readonly onShown: (row: HTMLElement, index: number) => void
  readonly onClick: (bean: QELListBean, code: string, index: number) => unknown
  readonly onFocus: (index: number) => void
}

const ListRow = observer(function ListRow({ bean, index, count, gap, list, onShown, onClick, onFocus }: ListRowProps) {
  const row = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (row.current) onShown(row.current, index)
  }, [])

  // Who listens would take it for the record that they had opened there, such as a booking that they have just approved.
  const heard = useRef('')
  useLayoutEffect(() => {
    const text = focusedIn(row.current)
    if (text && heard.current && text !== heard.current) tell(text)
    heard.current = text
  }, [bean])

  const Row = QELListItemRepository.get(bean.kind)
  return (
    // biome-ignore lint/a11y/useSemanticElements: other elements stand between a list and its items
    <div
      ref={row}
      role="listitem"
      aria-posinset={index + 1}
      aria-setsize={count}
      className={styles.row}
      style={{ paddingBottom: index < count - 1 ? gap : 0 }}
      onFocus={() => {
        heard.current = focusedIn(row.current)
        onFocus(index)
      }}
    >
      {Row && (
        <Row bean={bean} index={index} list={list} onItemClick={(code = 'normal') => onClick(bean, code, index)} />
      )}
    </div>
  )
})
