import type { Upload } from '../call'
import { guides } from './seed/articles'

const lessons = Object.values(guides).flat()

const page = `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>房东课堂</title>
<style>
  body { max-width: 640px; margin: 0 auto; padding: 20px 16px; background: #f5f6fa; color: #1d2433; font: 15px/1.6 system-ui, sans-serif }
  h1 { margin: 0 0 16px; font-size: 22px }
  section { margin-bottom: 12px; padding: 14px; border-radius: 12px; background: #fff }
  h2 { margin: 0 0 4px; font-size: 16px }
  p { margin: 0 }
</style>
<h1>房东课堂</h1>
${lessons.map(({ title, text }) => `<section><h2>${title}</h2><p>${text}</p></section>`).join('\n')}`

/** A web page with the guides, to which adverts and a notice link. */
export const webPage = (name: string): Upload | undefined =>
  name === 'guides.html' ? { type: 'text/html; charset=utf-8', bytes: Buffer.from(page) } : undefined
