import { find, matches, pageOf, without, type Call, type Handlers } from '../../call'
import type { ArticleKind } from '../records'

/** Notices, news, guides and questions are asked for alike. */
function articles(kind: ArticleKind) {
  const all = ({ world }: Call) => world.articles.filter((article) => article.kind === kind)
  const category = ({ world }: Call, id: number) =>
    world.articleCategories.find((one) => one.id === id)?.name ?? ''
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
      const { count, list } = pageOf(found, call.data)
      return {
        count,
        list: list.map((article) => ({
          ...without(article, 'content'),
          category_name: category(call, article.category_id),
        })),
      }
    },

    detail(call: Call) {
      const article = find(all(call), call.id, '文章')
      article.click++
      return { ...article, category_name: category(call, article.category_id) }
    },
  }
}

const notices = articles('notice')
const news = articles('news')
const guides = articles('guide')
const questions = articles('faq')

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
