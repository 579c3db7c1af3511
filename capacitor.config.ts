import type { CapacitorConfig } from '@capacitor/cli'
import app from './package.json' with { type: 'json' }

const allBut = (...plugins: string[]) =>
  Object.keys(app.dependencies).filter((name) => !plugins.includes(name))

export default {
  appId: 'com.domolia.app',
  appName: 'Domolia',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  server: { errorPath: 'unsupported.html' },
  // Excluded: the location plugin needs Google's services, and the keyboard plugin adds nothing on Android.
  android: {
    minWebViewVersion: 83,
    includePlugins: allBut('@capacitor/geolocation', '@capacitor/keyboard'),
  },
  // Excluded: the file opener only installs Android packages, and its Swift package refers to a missing folder.
  ios: { includePlugins: allBut('@capacitor-community/file-opener') },
  plugins: {
    // Requests use the native client, since the service sends no CORS headers.
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false },
    // Dark text on white bars.
    SystemBars: { style: 'LIGHT' },
  },
} satisfies CapacitorConfig
