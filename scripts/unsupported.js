// Lint rules against features that Chromium 83 lacks and that the build neither compiles nor polyfills.
// Kept by hand, since eslint-plugin-compat and eslint-plugin-es-x don't check Vue templates and miss some functions,
// such as `showPicker` and `AbortSignal.timeout`.
const message = 'Chromium 83 lacks this.'

const methods =
  'replaceAll findLast findLastIndex toSorted toReversed toSpliced replaceChildren checkVisibility showPicker'
const statics =
  'Object.hasOwn Object.groupBy Map.groupBy Array.fromAsync Promise.any Promise.withResolvers crypto.randomUUID ' +
  'AbortSignal.timeout AbortSignal.any URL.canParse URL.parse Intl.Segmenter'
const globals = 'structuredClone WeakRef FinalizationRegistry AggregateError reportError'

export const unsupportedProperties = statics
  .split(' ')
  .map((name) => ({ object: name.split('.')[0], property: name.split('.')[1], message }))

export const unsupportedMethods = {
  selector: `CallExpression[callee.property.name=/^(at|${methods.replaceAll(' ', '|')})$/]`,
  message,
}

export const unsupportedGlobals = globals.split(' ').map((name) => ({ name, message }))

const styles =
  /:(is|where|has)\(|color-mix\(|\d[dsl]v[hw]\b|(?<=^\s*|[{;]\s*)(aspect-ratio|translate|scale|rotate)\s*:/gm

/** @type {import('eslint').Rule.RuleModule} */
export const unsupportedStyles = {
  create: ({ sourceCode, filename, report }) => ({
    Program() {
      const start = filename.endsWith('.css') ? 0 : sourceCode.text.search(/^<style/m)
      if (start < 0) return
      const text = sourceCode.text.replace(/\/\*[^]*?\*\//g, (comment) => ' '.repeat(comment.length))
      for (const { 0: found, index } of text.matchAll(styles))
        if (index >= start)
          report({ loc: sourceCode.getLocFromIndex(index), message: `Chromium 83 lacks "${found}".` })
    },
  }),
}

/** A parser for CSS files. It returns an empty program, since `unsupportedStyles` searches the plain text. */
export const plainText = {
  meta: { name: 'plain-text' },
  parse(/** @type {string} */ text) {
    const start = { line: 1, column: 0 }
    return {
      type: 'Program',
      body: [],
      tokens: [],
      comments: [],
      range: [0, text.length],
      loc: { start, end: start },
    }
  },
}
