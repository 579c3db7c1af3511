import { readdirSync } from 'node:fs'

const NAME = 'virtual:screens'
const PAGES = 'src/pages'

/**
 * The screens by their files, a module for each folder of `src/pages`: the app starts with the names of the folders
 * alone, and learns those of the files when it first opens one of them.
 */
export const screens = {
  name: 'screens',
  resolveId: (/** @type {string} */ id) => (id.startsWith(NAME) ? `\0${id}` : undefined),
  load(/** @type {string} */ id) {
    if (!id.startsWith(`\0${NAME}`)) return
    const folder = id.split('/')[1]
    if (folder) return `export default import.meta.glob('/${PAGES}/${folder}/**/*.vue')`
    const folders = readdirSync(PAGES).map((name) => `${name}: () => import('${NAME}/${name}')`)
    return `export default { ${folders.join(', ')} }`
  },
}
