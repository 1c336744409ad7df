/// <reference types="@capacitor/splash-screen" />
/// <reference types="@capacitor/status-bar" />
import type { CapacitorConfig } from '@capacitor/cli'

const config: CapacitorConfig = {
  appId: 'my.kavro.tulmplus',
  appName: 'TULM+',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  // They are the push provider's: Capacitor would show none while the app is in front.
  ios: { handleApplicationNotifications: false },
  plugins: {
    // Requests call the native client by name; fetch stays the browser's own, for the app's own files.
    CapacitorHttp: { enabled: false },
    // Goes by itself after half a second, so that a page that fails to start cannot keep it: the page has its own.
    SplashScreen: { launchAutoHide: true, launchShowDuration: 500, backgroundColor: '#ffffff' },
    // The page reaches under both bars. Dark signs suit the splash screen; then each screen says what it needs.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
    StatusBar: { overlaysWebView: true, style: 'LIGHT' },
    CapacitorSQLite: {
      iosDatabaseLocation: 'Library/CapacitorDatabase',
      iosIsEncryption: false,
      androidIsEncryption: false,
    },
  },
}

export default config
