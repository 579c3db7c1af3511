import type { CapacitorConfig } from '@capacitor/cli'
import { dependencies } from './package.json'

const allBut = (plugin: string) => Object.keys(dependencies).filter((name) => name !== plugin)

export default {
  appId: 'com.domolia.app',
  appName: 'Domolia',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  server: { errorPath: 'unsupported.html' },
  // The location plugin needs Google's services.
  android: { minWebViewVersion: 83, includePlugins: allBut('@capacitor/geolocation') },
  // The opener only installs Android packages, and its Swift package names a folder that it lacks.
  ios: { includePlugins: allBut('@capacitor-community/file-opener') },
  plugins: {
    // Requests leave through the phone's own client: the service answers no cross-origin questions.
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false },
    // Dark text on a light bar, over the page.
    StatusBar: { style: 'LIGHT', overlaysWebView: true },
    Keyboard: { resizeOnFullScreen: true },
  },
} satisfies CapacitorConfig
