import { openPage, type Query, type RouteName } from '@/framework'
import type { ArticleRecord } from './article'
import { isSame } from '@/values/option'
import { openLink } from '@/services/links'

/** Opens an article on the given page, or its external page. */
export function openArticle(route: RouteName, article: ArticleRecord, query?: Query) {
  if (isSame(article.content_type, 2)) openLink(article.network_url)
  else openPage(route, { id: article.id, ...query })
}
