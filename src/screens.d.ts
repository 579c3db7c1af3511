// Declares, for the type check, the module that the Vite plugin in scripts/screens.js provides.
declare module 'virtual:screens' {
  type Screens = Record<string, import('vue').Component>
  export const screens: Screens
  export const folders: Record<string, () => Promise<{ screens: Screens }>>
}
