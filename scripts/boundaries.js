// A lint rule: a layer never imports from one above it, and neither files nor features import one another in a circle.
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { posix, relative, sep } from 'node:path'

/** The layers from top to bottom. `device` is above `framework`, because it shows messages. */
const LAYERS = ['app', 'pages', 'features', 'ui', 'services', 'values', 'device', 'framework']

const isTest = (file) => /\.test\.ts$|^src\/testing\//.test(file)
const layerOf = (file) => (file.startsWith('src/') ? LAYERS.indexOf(file.split('/')[1]) : -1)
const featureOf = (file) => /^(src\/features|stand-in)\/[^/]+(?=\/)/.exec(file)?.[0]

function resolve(from, name) {
  if (!/^(\.|@\/)/.test(name)) return undefined
  const base = name.startsWith('@/') ? `src/${name.slice(2)}` : posix.join(posix.dirname(from), name)
  return [base, `${base}.ts`, `${base}/index.ts`].find((file) => existsSync(file) && statSync(file).isFile())
}

/** The imports between files, and between features. */
function readGraphs() {
  const files = new Map()
  const features = new Map()
  const link = (graph, from, to) => graph.set(from, (graph.get(from) ?? new Set()).add(to))
  for (const root of ['src', 'stand-in']) {
    for (const entry of readdirSync(root, { recursive: true })) {
      const file = `${root}/${entry.split(sep).join('/')}`
      if (!/\.(ts|vue)$/.test(file) || file.endsWith('.d.ts') || isTest(file)) continue
      for (const [, name] of readFileSync(file, 'utf8').matchAll(/(?:from |import |import\()'([^']+)'/g)) {
        const target = resolve(file, name)
        if (!target) continue
        link(files, file, target)
        const [from, to] = [file, target].map(featureOf)
        if (root === 'src' && from && to && from !== to) link(features, from, to)
      }
    }
  }
  return { files, features, readAt: Date.now() }
}

function findPath(graph, from, to, seen = new Set()) {
  if (from === to) return [to]
  if (seen.has(from)) return undefined
  seen.add(from)
  for (const next of graph.get(from) ?? []) {
    const path = findPath(graph, next, to, seen)
    if (path) return [from, ...path]
  }
}

let graphs

function findViolation(file, target) {
  if (target.startsWith('src/pages/')) return 'Nothing imports a screen: move what is shared into a feature.'
  if (file.startsWith('src/') && !target.startsWith('src/'))
    return 'The app imports nothing from outside src.'
  if (layerOf(target) >= 0 && layerOf(target) < layerOf(file))
    return `${LAYERS[layerOf(file)]} must not import from ${LAYERS[layerOf(target)]}.`
  // In an editor the linter keeps running while files change, so read them again from time to time.
  if (!graphs || Date.now() - graphs.readAt > 10_000) graphs = readGraphs()
  const [from, to] = [file, target].map(featureOf)
  const cycle =
    findPath(graphs.files, target, file) ?? (from && to && from !== to && findPath(graphs.features, to, from))
  return cycle ? `Circular import: ${cycle.join(' → ')}` : undefined
}

export const boundaries = {
  create(context) {
    const file = relative(context.cwd, context.filename).split(sep).join('/')
    if (isTest(file)) return {}
    function check({ source }) {
      const target = typeof source?.value === 'string' && resolve(file, source.value)
      const message = target && findViolation(file, target)
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}
