// Made while building (scripts/screens.js).
declare module 'virtual:screens' {
  type Screens = Record<string, import('vue').Component>
  export const screens: Screens
  export const folders: Record<string, () => Promise<{ screens: Screens }>>
}
