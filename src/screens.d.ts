// Made while building (scripts/screens.js).
declare module 'virtual:screens' {
  type Files = Record<string, () => Promise<{ default: import('vue').Component }>>
  const folders: Record<string, () => Promise<{ default: Files }>>
  export default folders
}
