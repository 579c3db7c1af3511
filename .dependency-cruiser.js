// Which folders may import from which. `npm run lint` checks these rules after those of ESLint.

/** The layers from top to bottom. `device` is above `framework`, because it shows messages. */
const LAYERS = ['app', 'pages', 'features', 'ui', 'data', 'services', 'values', 'device', 'framework']

const forbidden = [
  { name: 'nothing imports a screen', from: {}, to: { path: '^src/pages/' } },
  {
    name: 'src imports nothing from outside',
    from: { path: '^src/' },
    to: { pathNot: '^src/', dependencyTypes: ['local'] },
  },
  {
    name: 'values import nothing else',
    from: { path: '^src/values/' },
    to: { path: '^src/', pathNot: '^src/values/' },
  },
  {
    name: 'the stand-in shares only endpoints and values',
    from: { path: '^stand-in/' },
    to: { path: '^src/', pathNot: '^src/(services/endpoints|values/)' },
  },
  ...LAYERS.slice(1).map((layer, index) => ({
    name: `${layer} imports nothing from above`,
    from: { path: `^src/${layer}/` },
    // Screens have a rule of their own.
    to: { path: `^src/(${LAYERS.slice(0, index + 1).join('|')})/`, pathNot: '^src/pages/' },
  })),
  { name: 'circular import', from: {}, to: { circular: true } },
  {
    name: 'circular import of features',
    scope: 'folder',
    from: { path: '^src/features/([^/]+)' },
    to: { path: '^src/features/', pathNot: '^src/features/$1(/|$)', circular: true },
  },
]

export default {
  forbidden: forbidden.map((rule) => ({ ...rule, severity: 'error' })),
  options: {
    exclude: String.raw`\.test\.ts$|^src/testing/`,
    doNotFollow: 'node_modules',
    tsConfig: { fileName: 'tsconfig.json' },
    // Includes the imports of types.
    tsPreCompilationDeps: true,
  },
}
