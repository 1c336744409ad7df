import { useCallback, useEffect, useRef, useState } from 'react'
import { allowsFrame, openBrowser, pageAddress } from '../../device/WebPage'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import { useTapShield } from '../../qel/ui/TapShield'
import { hasConnection, NO_CONNECTION } from '../../qel/web/QELConnection'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import layout from '../../widgets/layout.module.css'
import { AppNotice } from '../../widgets/notices/AppNotice'
import styles from './WebFrame.module.css'

interface WebFrameProps {
  /** Without one there is no page. */
  readonly address: string | null
  /** What a screen reader calls the page. */
  readonly title: string
  /** Hears what the page, or one that it leads to, tells its parent window. A page that it embeds is not heard. */
  readonly onMessage?: (data: unknown) => void
}

/**
 * A page from outside, in a frame that keeps it from the app: `onMessage` is the one way in.
 * A page that refuses frames opens in a browser over the app, unless the app has to hear it.
 */
export function WebFrame({ address, ...frame }: WebFrameProps) {
  const page = pageAddress(address)
  if (!page) return <AppNotice text="This page is not available." />
  return <Page key={page.href} href={page.href} origin={page.origin} {...frame} />
}

interface FrameProps extends Omit<WebFrameProps, 'address'> {
  readonly href: string
  readonly origin: string
}

function Page(frame: FrameProps) {
  const { href, onMessage } = frame
  const [obstacle, setObstacle] = useState<'no connection' | 'refusal' | null>(null)
  useTapShield(obstacle)

  const findObstacle = useCallback(async () => {
    if (!(await hasConnection())) setObstacle('no connection')
    else setObstacle((await allowsFrame(href)) ? null : 'refusal')
  }, [href])

  useEffect(() => {
    findObstacle()
  }, [findObstacle])

  if (obstacle === 'no connection') {
    return (
      <AppNotice text={NO_CONNECTION}>
        <AppRedButton onPress={findObstacle}>Try Again</AppRedButton>
      </AppNotice>
    )
  }
  // In the browser nobody would hear it, and all that is entered there would be lost.
  if (obstacle === 'refusal' && onMessage) return <AppNotice text="This page cannot be shown." />
  if (obstacle === 'refusal') {
    return (
      <AppNotice text="This page opens in the browser.">
        <AppRedButton onPress={() => openBrowser(href)}>Open Page</AppRedButton>
      </AppNotice>
    )
  }
  return <Frame {...frame} />
}

const RIGHTS = 'allow-scripts allow-forms allow-modals allow-popups allow-popups-to-escape-sandbox'

function Frame({ href, origin, title, onMessage }: FrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [loaded, setLoaded] = useState(false)
  // With the app's own origin, as in development, a page could reach into the app. It then runs without any.
  const isForeign = origin !== location.origin

  useEffect(() => {
    if (!onMessage) return
    const receive = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow) onMessage(data)
    }
    window.addEventListener('message', receive)
    return () => window.removeEventListener('message', receive)
  }, [onMessage])

  return (
    <div className={layout.framed}>
      <iframe
        ref={frame}
        className={styles.frame}
        src={href}
        title={title}
        sandbox={isForeign ? `${RIGHTS} allow-same-origin` : RIGHTS}
        allow="fullscreen"
        onLoad={() => setLoaded(true)}
      />
      {!loaded && (
        <div className={styles.loading}>
          <QELProgressRing />
        </div>
      )}
    </div>
  )
}
