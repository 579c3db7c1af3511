export type ArticleKind = 'notice' | 'news' | 'guide' | 'faq'

export interface ArticleCategory {
  id: number
  kind: ArticleKind
  name: string
}

export interface Article {
  id: number
  kind: ArticleKind
  category_id: number
  title: string
  desc: string
  picture: string
  content: string
  add_time: string
  click: number
  is_top: string
  /** 1 for an article with text, 2 for a link to `network_url`. */
  content_type: string
  network_url: string
}

export interface Feedback {
  id: number
  user_id: number
  feedback_type: string
  desc: string
  picture: string[]
  status: string
  reply_content: string
  handling_time: string
}

declare module '../world' {
  interface World {
    articleCategories: ArticleCategory[]
    articles: Article[]
    feedback: Feedback[]
  }
}

export const records = () => ({
  articleCategories: [],
  articles: [],
  feedback: [],
})
