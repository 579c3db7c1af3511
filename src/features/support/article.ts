import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** A notice, question or guide in a list. */
export interface ArticleRecord {
  id: Id
  title?: Maybe<string>
  picture?: Maybe<string>
  /** "2": the article is an external page at `network_url`. */
  content_type?: Maybe<Code>
  network_url?: Maybe<string>
}

export interface DatedArticle extends ArticleRecord {
  add_time?: Maybe<string>
}

export interface ListedArticle extends DatedArticle {
  category_name?: Maybe<string>
  desc?: Maybe<string>
  /** How often it has been read. */
  click?: Figure
}

export interface ArticleCategory {
  id: Id
  name?: Maybe<string>
}
