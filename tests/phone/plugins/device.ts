import type { NativePlugin, Platform } from './NativePlugin'

/** After DevicePlugin. */
export const device = (platform: Platform): NativePlugin => ({
  getId: () => ({ identifier: 'a1b2c3d4e5f60718' }),
  getInfo: () =>
    platform === 'ios'
      ? { model: 'iPhone16,2', platform, operatingSystem: 'ios', osVersion: '18.1' }
      : { model: 'SM-S921B', platform, operatingSystem: 'android', osVersion: '15', androidSDKVersion: 35 },
})

export interface Screen {
  /** How large the user wants text. */
  textSize: number
  /** How much the phone itself enlarges a page's letters. */
  zoom: number
  /** The signs of the bars above and below the page: "DARK" is white ones, for a dark ground. */
  bars: { StatusBar: string; NavigationBar: string }
}

/** After TextZoomPlugin. An iPhone knows no more than the first. */
export const textZoom = (screen: Screen, platform: Platform): NativePlugin => ({
  getPreferred: () => ({ value: screen.textSize }),
  ...(platform === 'android' && {
    set: ({ value }: { value: number }) => {
      screen.zoom = value
    },
  }),
})

/** After SystemBars. Without a name both bars are meant. */
export const systemBars = (screen: Screen): NativePlugin => ({
  setStyle: ({ style, bar }: { style: string; bar?: keyof Screen['bars'] }) => {
    screen.bars = bar ? { ...screen.bars, [bar]: style } : { StatusBar: style, NavigationBar: style }
  },
})
