import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import autoImport from 'unplugin-auto-import/vite'
import icons from 'unplugin-icons/vite'
import iconsResolver from 'unplugin-icons/resolver'
import components from 'unplugin-vue-components/vite'
import { chunks, screens } from './scripts/screens.js'
import { runnerImport, type Connect, type Plugin } from 'vite'
import { defineConfig } from 'vitest/config'

type Service = { standInService: Connect.NextHandleFunction }

/** Serves the stand-in service on the app's own port. In development, changes to it take effect without a restart. */
const standIn: Plugin = {
  name: 'stand-in-service',
  configureServer(server) {
    server.middlewares.use(async (request, response, next) => {
      if (!/^\/(api|pay)\//.test(request.url ?? '')) return next()
      try {
        const service = (await server.ssrLoadModule('/stand-in/server.ts')) as Service
        service.standInService(request, response, next)
      } catch (error) {
        next(error)
      }
    })
  },
  async configurePreviewServer({ middlewares }) {
    const { module } = await runnerImport<Service>(
      fileURLToPath(new URL('stand-in/server.ts', import.meta.url)),
    )
    middlewares.use(module.standInService)
  },
}

const vantStyles = readdirSync('node_modules/vant/es', { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && existsSync(`node_modules/vant/es/${entry.name}/style/index.mjs`))
  .map((entry) => `vant/es/${entry.name}/style/index`)

/** Not written by the unit tests, since the type check may be reading the file at the same time. */
const declarations = (file: string) => !process.env.VITEST && file

// A plugin would take these characters for patterns or quotes, and leave files out of the app.
if (/[()[\]{}|*']/.test(process.cwd())) {
  console.error(`Move the project to a folder without any of ()[]{}|*' in its path: ${process.cwd()}`)
  process.exit(1)
}

const port = Number(process.env.PORT ?? 5173)

export default defineConfig({
  plugins: [
    vue({ features: { optionsAPI: false } }),
    autoImport({
      // Screens and components only: other files import all they use, and the stand-in must not load the app.
      include: [/\.vue$/, /\.vue\?vue/],
      // The app's common vocabulary; everything else is imported by name.
      imports: [
        'vue',
        { '@/services/https': ['$https'], '@/services/api': ['$api'], '@/services/session': ['session'] },
        { '@/values/input': ['firstMissing', 'isBlank'] },
      ],
      dirs: ['src/framework/index.ts', 'src/data/*.ts', 'src/ui/*.ts', '!**/*.test.ts'],
      dts: declarations('src/auto-imports.d.ts'),
      vueTemplate: true,
      vueDirectives: { isDirective: (_, { name }) => /^v[A-Z]/.test(name) },
    }),
    components({
      dirs: ['src/ui'],
      resolvers: [VantResolver(), iconsResolver({ prefix: 'i', enabledCollections: ['ph'] })],
      dts: declarations('src/components.d.ts'),
    }),
    icons({
      compiler: 'vue3',
      iconCustomizer(_, icon, props) {
        // The arrow at the end of a line is narrower than its box: this aligns it with what stands above and below.
        if (icon === 'caret-right') props.style = 'margin-right: -0.35em'
      },
    }),
    screens,
    standIn,
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  server: { port, strictPort: true, host: true },
  preview: { port, strictPort: true, host: true },
  // Pre-bundle all dependencies of the pages: finding one later would reload the app.
  optimizeDeps: {
    entries: ['index.html', 'src/**/*.{vue,ts}', '!src/{testing,**/*.test.ts}'],
    include: ['vant/es', ...vantStyles],
  },
  build: {
    target: ['chrome80', 'safari15'],
    chunkSizeWarningLimit: 700,
    // One style sheet: each further one would make the browser recalculate all styles.
    cssCodeSplit: false,
    modulePreload: { polyfill: false },
    rolldownOptions: { output: { codeSplitting: { groups: chunks } } },
  },
  test: {
    environment: 'happy-dom',
    // Since Node 25, Node's own localStorage, which is undefined here, would hide happy-dom's. Node 20 lacks the flag.
    execArgv: ['--no-experimental-webstorage'].filter((flag) =>
      process.allowedNodeEnvironmentFlags.has(flag),
    ),
    // The longest tests take two seconds, but up to twenty times that while the other checks keep the processor busy.
    testTimeout: 120_000,
    include: ['{src,stand-in}/**/*.test.ts'],
    server: { deps: { inline: ['vant'] } },
  },
})
