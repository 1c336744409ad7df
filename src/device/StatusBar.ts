import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core'
import { onPhone } from './platform'

/**
 * Colours what belongs to the phone above the app. The app itself paints the strip behind the status
 * bar; the phone is told whether its icons have to be dark. A browser colours its own frame.
 */
export async function setStatusBar(color: string, darkIcons: boolean): Promise<void> {
  const page = document.documentElement
  page.style.setProperty('--status-bar-color', color)
  if (onPhone) {
    // Unless the bar is named, Android colours the signs of the lower one as well: white on white.
    const style = darkIcons ? SystemBarsStyle.Light : SystemBarsStyle.Dark
    await SystemBars.setStyle({ style, bar: SystemBarType.StatusBar })
  } else {
    // The frame knows none of the page's names for colours.
    const value = getComputedStyle(page).getPropertyValue('--status-bar-color')
    document.querySelector('meta[name=theme-color]')?.setAttribute('content', value)
  }
}
