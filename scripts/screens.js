import { posix, resolve } from 'node:path'
import { runnerImport } from 'vite'

const MODULE_ID = 'virtual:screens'
/** The start bundle contains everything in these folders, whether the home tab needs it or not. */
const KIT = `export const kit = import.meta.glob(
  ['/src/{ui,data,services,values,device}/**/*.{vue,ts}', '!**/*.test.ts', '!**/{echarts.ts,RichText.vue}', '!/src/device/*.vue'],
  { eager: true },
)\n`
const PAGE_TABLE = 'src/app/pages.ts'
const HOME = 'pages/index/index'

/**
 * All routes of the page table. The build fails if a route has no file.
 * @type {string[]}
 */
let routes = []

/**
 * Code that imports the components of these routes and exports them by route.
 * @param {string[]} routes
 */
const screensCode = (routes) =>
  routes.map((route, index) => `import s${index} from '/src/${route}.vue'\n`).join('') +
  `export const screens = { ${routes.map((route, index) => `'${route}': s${index}`)} }\n`

/**
 * The Vite plugin for the module `virtual:screens`, which imports the component of each route. The home tab is part of
 * the start bundle; all others are loaded folder by folder.
 */
export const screens = {
  name: 'screens',
  resolveId: (/** @type {string} */ id) => (id.startsWith(MODULE_ID) ? `\0${id}` : undefined),
  async load(/** @type {string} */ id) {
    if (!id.startsWith(`\0${MODULE_ID}`)) return
    this.addWatchFile(resolve(PAGE_TABLE))
    const folder = id.slice(`\0${MODULE_ID}/`.length)
    if (!folder || !routes.length)
      routes = Object.keys((await runnerImport(resolve(PAGE_TABLE))).module.pages)
    const others = routes.filter((route) => route !== HOME)
    if (folder) return screensCode(others.filter((route) => posix.dirname(route) === folder))
    const folders = [...new Set(others.map(posix.dirname))]
    const loaders = folders.map((name) => `'${name}': () => import('${MODULE_ID}/${name}')`)
    return `${KIT}${screensCode([HOME])}export const folders = { ${loaders} }`
  },
}

/**
 * Few and large chunks: the files are on the phone, so their size matters less than the number of files and of loading
 * steps. One chunk starts the app, one holds what several folders of screens share, and each folder has one of its own.
 * Large libraries that are seldom needed are imported dynamically, and so stay separate.
 * @type {import('vite').Rolldown.CodeSplittingGroup[]}
 */
export const chunks = [
  { name: 'start', tags: ['$initial'] },
  {
    name: 'shared',
    test: /src[\\/]features[\\/]|~icons|RichText|node_modules[\\/]vant[\\/](?!.*image-preview)/,
    minShareCount: 2,
  },
]
