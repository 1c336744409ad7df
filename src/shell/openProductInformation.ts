import { configField } from '../qel/core/QELGlobalConfig'
import { QELNavigator } from '../qel/ui/QELNavigator'

/** Opens the page with the videos and, on its second tab, the news. */
export function openProductInformation(startingTab = 0): void {
  QELNavigator.pushOnce('WebView', {
    title: 'Product Information',
    addresses: [configField('info_video_url'), configField('info_news_url')],
    startingTab,
  })
}
