/// <reference types="@capacitor/splash-screen" />
import type { CapacitorConfig } from '@capacitor/cli'

const config: CapacitorConfig = {
  appId: 'my.kavro.tulmplus',
  appName: 'TULM+',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  // They are the push provider's: Capacitor would show none while the app is in front.
  ios: { handleApplicationNotifications: false },
  // On a phone with an older web view, a page says in the app's place what to update.
  android: { minWebViewVersion: 107 },
  server: { errorPath: 'outdated.html' },
  plugins: {
    // No file imports this plugin. By being there it ends an iPhone's page above the keyboard.
    Keyboard: { resize: 'native' },
    // Requests call the native client by name; fetch stays the browser's own, for the app's own files.
    CapacitorHttp: { enabled: false },
    // Goes by itself after half a second, so that a page that fails to start cannot keep it: the page has its own.
    SplashScreen: { launchAutoHide: true, launchShowDuration: 500, backgroundColor: '#ffffff' },
    // The page reaches under both bars. Dark signs suit the splash screen; then each screen says what it needs.
    SystemBars: { insetsHandling: 'native', initialViewportFitValueHint: 'cover', style: 'LIGHT' },
    CapacitorSQLite: {
      iosDatabaseLocation: 'Library/CapacitorDatabase',
      iosIsEncryption: false,
      androidIsEncryption: false,
    },
  },
}

export default config
