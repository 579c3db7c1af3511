import { readFileSync } from 'node:fs'
import { posix, resolve } from 'node:path'

const NAME = 'virtual:screens'
/** The start bundle contains everything in these folders, whether the home tab needs it or not. */
const KIT = `export const kit = import.meta.glob(
  ['/src/{ui,services,values,device}/**/*.{vue,ts}', '!**/*.test.ts', '!**/{echarts.ts,RichText.vue}', '!/src/device/*.vue'],
  { eager: true },
)\n`
const TABLE = 'src/app/pages.ts'
const HOME = 'pages/index/index'

/** The routes of the page table. Each is imported from its file, so a route without one does not build. */
const routes = () => readFileSync(TABLE, 'utf8').match(/(?<=^ {2}')pages\/[^']+/gm) ?? []

/** @param {string[]} routes */
const tableOf = (routes) =>
  routes.map((route, index) => `import s${index} from '/src/${route}.vue'\n`).join('') +
  `export const screens = { ${routes.map((route, index) => `'${route}': s${index}`)} }\n`

/** The screens by their files. The home tab comes with the start; all others come folder by folder. */
export const screens = {
  name: 'screens',
  resolveId: (/** @type {string} */ id) => (id.startsWith(NAME) ? `\0${id}` : undefined),
  load(/** @type {string} */ id) {
    if (!id.startsWith(`\0${NAME}`)) return
    this.addWatchFile(resolve(TABLE))
    const others = routes().filter((route) => route !== HOME)
    const folder = id.slice(`\0${NAME}/`.length)
    if (folder) return tableOf(others.filter((route) => posix.dirname(route) === folder))
    const folders = [...new Set(others.map(posix.dirname))]
    const loaders = folders.map((name) => `'${name}': () => import('${NAME}/${name}')`)
    return `${KIT}${tableOf([HOME])}export const folders = { ${loaders} }`
  },
}

/**
 * How the code is cut. It lies on the phone, so size costs little and every file and round of loading much: one piece
 * starts the app, one holds what folders of screens share, and a folder brings the rest. What is heavy and seldom
 * needed is imported where it is used, and stays apart.
 * @type {import('vite').Rolldown.CodeSplittingGroup[]}
 */
export const pieces = [
  { name: 'start', tags: ['$initial'] },
  {
    name: 'shared',
    test: /src[\\/]features[\\/]|~icons|RichText|node_modules[\\/]vant[\\/](?!.*image-preview)/,
    minShareCount: 2,
  },
]
