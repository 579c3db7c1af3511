/** A notice, question or guide as lists show it. */
export interface ArticleRecord {
  id: number
  title: string
  picture?: string
  /** "2": the article is a page elsewhere, at `network_url`. */
  content_type: string | number
  network_url?: string
}

export interface ListedQuestion extends ArticleRecord {
  add_time: string
}
