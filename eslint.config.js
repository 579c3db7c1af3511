import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'
import {
  unsupportedMethods,
  unsupportedGlobals,
  unsupportedProperties,
  unsupportedStyles,
  plainText,
} from './scripts/unsupported.js'

const code = '/_|^(status|type)$/'
/** Forbids `status === 1` and `record?.status === 1`, which are false if the service sends "1". */
const strictCodeComparison = {
  selector: String.raw`BinaryExpression[operator=/^[!=]==$/][right.raw=/^'?-?\d+'?$/]:matches([left.property.name=${code}], [left.expression.property.name=${code}])`,
  message: 'A code may come as a number or as text: compare it with isSame.',
}

export default ts.config(
  { ignores: ['dist', 'android', 'ios', 'test-results', 'src/auto-imports.d.ts', 'src/components.d.ts'] },
  js.configs.recommended,
  ts.configs.recommended,
  vue.configs['flat/recommended'],
  prettier,
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
    rules: {
      // The type check covers this, including auto-imports.
      'no-undef': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-undef-components': 'off',
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    rules: {
      'no-restricted-syntax': ['error', strictCodeComparison],
      'vue/no-restricted-syntax': ['error', strictCodeComparison],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts', 'src/testing/**'],
    rules: {
      'no-restricted-properties': ['error', ...unsupportedProperties],
      'no-restricted-globals': ['error', ...unsupportedGlobals],
      'no-restricted-syntax': ['error', strictCodeComparison, unsupportedMethods],
      'vue/no-restricted-syntax': ['error', strictCodeComparison, unsupportedMethods],
    },
  },
  { files: ['src/**/*.css'], languageOptions: { parser: plainText } },
  {
    files: ['src/**/*.{css,vue}'],
    plugins: { oldest: { rules: { styles: unsupportedStyles } } },
    rules: { 'oldest/styles': 'error' },
  },
  {
    rules: {
      '@typescript-eslint/no-unused-expressions': 'off',
      'no-undef': 'off',
      'vue/one-component-per-file': 'off',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    // The type check accepts auto-imported names in every file, but only `.vue` files get them.
    files: ['{src,stand-in}/**/*.ts'],
    ignores: ['**/*.test.ts'],
    languageOptions: {
      globals: { ...globals.browser, ...globals.node, NodeJS: false },
      parserOptions: { lib: ['es2023', 'dom', 'dom.iterable'] },
    },
    rules: { 'no-undef': 'error' },
  },
)
