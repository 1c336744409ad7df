import { type MouseEvent, useLayoutEffect, useRef } from 'react'
import { openLink } from '../device/Links'
import { cleanHTML } from './cleanHTML'
import { keepFirstColumns } from './keepFirstColumns'
import styles from './NotificationContent.module.css'

/** The text of a notification, as the office has written or pasted it. Its links lead out of the app. */
export function NotificationContent({ html }: { html: string }) {
  const place = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (!place.current) return
    place.current.replaceChildren(cleanHTML(html))
    keepFirstColumns(place.current)
  }, [html])

  const follow = (event: MouseEvent) => {
    const link = (event.target as Element).closest('a')
    if (!link) return
    event.preventDefault()
    openLink(link.getAttribute('href') ?? '')
  }

  const isPlain = !/<\w/.test(html)
  // biome-ignore lint/a11y: the links in it are what is tapped
  return <div ref={place} className={`${styles.content} ${isPlain ? styles.plain : ''}`} onClick={follow} />
}
