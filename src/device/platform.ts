import type { CapacitorGlobal } from '@capacitor/core'

// The phone has put this into its web view; the library itself comes with the first plugin that is used.
const { Capacitor } = window as { Capacitor?: CapacitorGlobal }

export const platform = (Capacitor?.getPlatform() ?? 'web') as 'android' | 'ios' | 'web'
export const isPhone = platform !== 'web'
