import type { CapacitorGlobal } from '@capacitor/core'

// Capacitor puts this into its web view. Importing the library is left to the first plugin that is used.
const { Capacitor } = window as { Capacitor?: CapacitorGlobal }

export const platform = (Capacitor?.getPlatform() ?? 'web') as 'android' | 'ios' | 'web'
export const isPhone = platform !== 'web'
