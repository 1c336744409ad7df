import type { CSSProperties } from 'react'
import type { DataResult } from '../core/DataResult'
import { isObject } from '../core/isObject'
import { errorText, logQEL, throwQEL } from '../core/logQEL'
import { QELBusEvent } from '../core/QELBusEvent'
import { QELSharedPref } from '../core/QELSharedPref'
import { match } from '../core/QELStringUtil'
import { colorProperty } from './colorProperty'
import { type QELColorTheme, type QELThemeConfig, QELThemeConfigEnt } from './QELThemeConfig'

const TAG = 'QELTheme'
const SELECTED_SIDE = 'QELThemeCurrentTheme'
const CACHE = 'QELThemeCache'

/** The bus module that announces a theme fetched from a server, with the code "Theme Updated". */
export const THEME_MODULE = 'QELThemeBroadcast'

/** A value for each side of the theme; colours are CSS colour texts. */
export interface QELThemePair<T = string> {
  readonly light: T
  readonly dark: T
}

/** The font families that texts are set in. */
export interface QELFontTheme {
  readonly regular: string
  readonly bold: string
  readonly italic: string
}

export interface QELFontOptions {
  readonly color?: string
  /** Wins over `color`. */
  readonly colorPair?: QELThemePair
  readonly decoration?: CSSProperties['textDecoration']
  /** Wins over `fontType`. */
  readonly fontName?: string
  /** Chooses the family only. */
  readonly fontType?: keyof QELFontTheme
  readonly fontWeight?: number
  readonly isBold?: boolean
  readonly size?: number
}

/** Where the theme file comes from; the first that is given counts. */
export interface QELThemeOptions {
  readonly json?: string
  /** A file that ships with the app. */
  readonly asset?: string
  readonly fetchTheme?: () => Promise<DataResult<QELThemeConfig>>
  /** Start on the theme that was fetched last time, and fetch behind it. */
  readonly cacheFirst?: boolean
  readonly fonts?: QELFontTheme
}

let instance: QELTheme | null = null

/**
 * Colours and text styles for the side, light or dark, that the user chose. `color` and `font` answer at any time,
 * so no screen waits for the theme file.
 */
export class QELTheme {
  private readonly fonts: QELFontTheme | null
  private config: QELThemeConfig | null = null

  private constructor(fonts: QELFontTheme | null) {
    this.fonts = fonts
  }

  /** Completes when the theme file was read, or could not be. The fonts apply at once. */
  static async build(options: QELThemeOptions): Promise<QELTheme> {
    const theme = new QELTheme(options.fonts ?? null)
    instance = theme
    QELBusEvent.build(THEME_MODULE)
    await theme.load(options)
    return theme
  }

  static get(): QELTheme {
    return instance ?? throwQEL(TAG, 'You have not initialized QELTheme with build')
  }

  static get isDarkTheme(): boolean {
    return QELSharedPref.isBuilt && match(QELSharedPref.get().getString(SELECTED_SIDE), 'dark')
  }

  static color<T>(pair: QELThemePair<T>): T {
    return QELTheme.isDarkTheme ? pair.dark : pair.light
  }

  /** A text's style, for the `style` of an element. */
  static font(options: QELFontOptions = {}): CSSProperties {
    const { color = '#000000', colorPair, decoration = 'none', fontType = 'regular', isBold, size = 14 } = options
    const family = options.fontName ?? instance?.fonts?.[fontType]
    return {
      color: colorPair ? QELTheme.color(colorPair) : color,
      fontSize: size,
      fontWeight: options.fontWeight ?? (isBold ? 700 : 400),
      fontStyle: 'normal',
      textDecoration: decoration,
      ...(family && { fontFamily: `${family}, system-ui, sans-serif` }),
    }
  }

  /** The theme file's current side, with the colours that both sides share. */
  get theme(): QELColorTheme & Pick<QELThemeConfig, 'colorCodes'> {
    return this.side() ?? throwQEL(TAG, 'The theme file is not loaded or lacks the current side')
  }

  private side() {
    const side = QELTheme.isDarkTheme ? this.config?.darkTheme : this.config?.lightTheme
    return side ? { ...side, colorCodes: this.config?.colorCodes ?? null } : null
  }

  private async load({ json, asset, fetchTheme, cacheFirst = true }: QELThemeOptions): Promise<void> {
    if (json) return this.read('raw json', () => json)
    if (asset) return this.read(`asset path : ${asset}`, () => readAsset(asset))
    if (!fetchTheme) throwQEL(TAG, 'Please specify where to take the theme configuration from')
    const cached = QELSharedPref.isBuilt ? QELSharedPref.get().getObject(CACHE, QELThemeConfigEnt) : null
    if (cached) this.use(cached)
    const fetched = this.fetch(fetchTheme)
    if (!cacheFirst || !cached) await fetched
  }

  /** The page was built with the colours of its day; those of the theme at hand take their place. */
  private use(config: QELThemeConfig): void {
    this.config = config
    for (const [name, color] of Object.entries(config.colorCodes ?? {})) {
      document.documentElement.style.setProperty(colorProperty(name), color)
    }
  }

  private async read(source: string, text: () => string | Promise<string>): Promise<void> {
    try {
      const config = JSON.parse(await text())
      if (!isObject(config)) throw new Error('not a JSON object')
      this.use(QELThemeConfigEnt.toEntity(config))
    } catch (error) {
      logQEL(TAG, `Failed to load theme configuration from ${source} with error : ${errorText(error)}`)
    }
  }

  private async fetch(fetchTheme: () => Promise<DataResult<QELThemeConfig>>): Promise<void> {
    try {
      const { success, message, data } = await fetchTheme()
      if (!success || !data) throw new Error(message ?? 'no theme in the answer')
      this.use(data)
      QELBusEvent.get(THEME_MODULE).send({ data: this.side(), code: 'Theme Updated', source: TAG })
      if (QELSharedPref.isBuilt) await QELSharedPref.get().saveObject(CACHE, QELThemeConfigEnt, data)
    } catch (error) {
      logQEL(TAG, `Failed to fetch the theme configuration with error : ${errorText(error)}`)
    }
  }
}

async function readAsset(path: string): Promise<string> {
  const answer = await fetch(import.meta.env.BASE_URL + path)
  if (!answer.ok) throw new Error(`status ${answer.status}`)
  return answer.text()
}
