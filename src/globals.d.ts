// Vant's controls and the icons are found by name while building (vite.config.ts); here the type check learns of them.
import type { FunctionalComponent, SVGAttributes } from 'vue'

type Vant = typeof import('vant')
type VantComponents = { [K in keyof Vant as K extends string ? `Van${K}` : never]: Vant[K] }

declare module 'vue' {
  interface GlobalComponents extends VantComponents {
    [icon: `i-ph-${string}`]: FunctionalComponent<SVGAttributes>
  }
}
