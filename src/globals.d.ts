// Declares Vant's components and the icons for the type check. The build finds them by name (vite.config.ts).
import type { FunctionalComponent, SVGAttributes } from 'vue'

type Vant = typeof import('vant')
type VantComponents = { [K in keyof Vant as K extends string ? `Van${K}` : never]: Vant[K] }

declare module 'vue' {
  interface GlobalComponents extends VantComponents {
    [icon: `i-ph-${string}`]: FunctionalComponent<SVGAttributes>
  }
}
