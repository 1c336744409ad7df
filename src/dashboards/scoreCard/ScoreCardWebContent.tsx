import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import type { ScoreCardViewType } from '../../model/ScoreCardViewType'
import { useComingBack } from '../../qel/ui/useComingBack'
import layout from '../../widgets/layout.module.css'
import { FiguresBloc, type Loading } from '../figures/FiguresBloc'
import { FiguresNotice } from '../figures/FiguresNotice'
import './JsBridge'
import { type CountedSales, loadFigures } from './loadFigures'
import styles from './ScoreCardWebContent.module.css'

const PAGES: Record<ScoreCardViewType, string> = {
  OVERALL: 'assets/scorecard/www/index_overall.html',
  MODELS: 'assets/scorecard/www/index_models.html',
}

interface ScoreCardWebContentProps {
  readonly view: ScoreCardViewType
  readonly title: string
  readonly sales: CountedSales
}

/** A packaged page of the score card, which is handed its figures once both are there. */
export const ScoreCardWebContent = observer(function ScoreCardWebContent(props: ScoreCardWebContentProps) {
  const { view, title, sales } = props
  const page = useRef<HTMLIFrameElement>(null)
  const [isLoaded, setLoaded] = useState(false)
  const [{ bloc, load }] = useState(() => {
    const bloc = new FiguresBloc<Awaited<ReturnType<typeof loadFigures>>['data'] & object>()
    return { bloc, load: (loading?: Loading) => bloc.load([], () => loadFigures(view, sales), loading) }
  })
  const { figures, hasFailed } = bloc

  useEffect(() => {
    load()
  }, [load])
  useComingBack(() => load({ isSilent: true }))

  useEffect(() => {
    if (isLoaded && figures) page.current?.contentWindow?.JsBridge?.setFormData(figures)
  }, [isLoaded, figures])

  return (
    <>
      {hasFailed && (
        <div className={styles.notice}>
          <FiguresNotice onPress={() => load()} />
        </div>
      )}
      <div className={layout.framed}>
        <iframe ref={page} src={PAGES[view]} title={title} onLoad={() => setLoaded(true)} />
      </div>
    </>
  )
})
