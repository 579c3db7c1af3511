import { findOrRefuse, matches, pageOf, pick, type Call, type Handlers } from '../../call'
import type { Article, ArticleKind } from '../records'

type Field = keyof Article | 'category_name'

/** The fields of each kind besides title and date, in a list (`row`) and on the article's own page. */
const fields: Record<ArticleKind, Record<'row' | 'page', Field[]>> = {
  notice: {
    row: ['id', 'picture', 'category_name', 'content_type', 'network_url'],
    page: ['category_name', 'content'],
  },
  news: { row: ['id', 'picture', 'desc', 'click'], page: ['content'] },
  guide: {
    row: ['id', 'picture', 'click', 'content_type', 'network_url'],
    page: ['category_name', 'content'],
  },
  faq: { row: ['id', 'content_type', 'network_url'], page: ['content'] },
}

/** The handlers are the same for notices, news, guides and questions. */
function articleHandlers(kind: ArticleKind) {
  const all = ({ world }: Call) => world.articles.filter((article) => article.kind === kind)
  function articleFields({ world }: Call, article: Article, view: 'row' | 'page') {
    const category_name = world.articleCategories.find(({ id }) => id === article.category_id)?.name ?? ''
    const whole = { ...article, category_name }
    const names: Field[] = ['title', 'add_time', ...fields[kind][view]]
    return pick(whole, names)
  }
  return {
    categories: ({ world }: Call) =>
      world.articleCategories.filter((one) => one.kind === kind).map(({ id, name }) => ({ id, name })),

    list(call: Call) {
      const { category_id, is_top, keywords = '' } = call.data
      const found = all(call).filter(
        (article) =>
          matches(category_id, article.category_id) &&
          matches(is_top, article.is_top) &&
          article.title.includes(keywords),
      )
      return pageOf(found, call.data, (article) => articleFields(call, article, 'row'))
    },

    detail(call: Call) {
      const article = findOrRefuse(all(call), call.id, '文章')
      article.click++
      return articleFields(call, article, 'page')
    },
  }
}

const notices = articleHandlers('notice')
const news = articleHandlers('news')
const guides = articleHandlers('guide')
const questions = articleHandlers('faq')

export const business: Handlers<'business'> = {
  cate: notices.categories,
  list: notices.list,
  detail: notices.detail,
  getCategoryList: news.categories,
  getNewsList: news.list,
  getNewsDetail: news.detail,
  opercategoryList: guides.categories,
  operateGuideList: guides.list,
  operateGuideDetail: guides.detail,
  categoryList: questions.categories,
  faqList: questions.list,
  faqDetail: questions.detail,
}
