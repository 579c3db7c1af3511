import type { CapacitorConfig } from '@capacitor/cli'

export default {
  appId: 'com.domolia.app',
  appName: 'Domolia',
  webDir: 'dist',
  backgroundColor: '#ffffff',
  plugins: {
    // Requests leave through the phone's own client: the service answers no cross-origin questions.
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false },
    // Dark text on a light bar, over the page.
    StatusBar: { style: 'LIGHT', overlaysWebView: true },
    Keyboard: { resizeOnFullScreen: true },
  },
} satisfies CapacitorConfig
