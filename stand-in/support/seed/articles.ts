import { addDays, today } from '../../dates'
import { add, type World } from '../../world'
import type { ArticleKind } from '../records'

/** The app features articles with `isTop`. Those with `link` only open that address. */
interface ArticleText {
  title: string
  text: string
  isTop?: boolean
  link?: string
}

const notices: Record<string, ArticleText[]> = {
  系统公告: [
    {
      title: '智能抄表升级，每日用量次日可查',
      text: '自本月起，水电表的每日用量将在次日早上八点前更新。您可以在“能耗管理”中按月查看。',
      isTop: true,
    },
    {
      title: '节假日客服时间调整',
      text: '节假日客服时间为9:00至18:00，其他时间请在“意见反馈”中留言。',
      isTop: true,
    },
  ],
  活动通知: [
    { title: '老客户专享：智能门锁以旧换新', text: '活动期间购买智能门锁，旧锁可抵扣100元。', isTop: true },
    { title: '线上交流会：如何降低房屋空置率', text: '', isTop: true, link: '/api/files/guides.html' },
  ],
}

const news: Record<string, ArticleText[]> = {
  行业动态: [
    { title: '长租公寓入住率稳步回升', text: '多地租赁市场进入旺季，精装小户型最受年轻人欢迎。' },
    { title: '租房也能享受更多公共服务', text: '多个城市放宽了租房落户和入学的条件。' },
  ],
  产品资讯: [
    { title: '账单分享：一键生成缴费海报', text: '在账单详情中点击“分享”，即可生成带收款码的图片。' },
    { title: '门锁密码可以设置有效期了', text: '给访客的密码到期自动失效，不必再手动删除。' },
  ],
}

export const guides: Record<string, ArticleText[]> = {
  入门: [
    { title: '三步添加第一处物业', text: '完成实名认证，填写物业信息，再按楼层批量添加房间。' },
    { title: '如何为住户办理入住', text: '在空置房间中点击“添加合同”，填写住户、租期和租金，提交后审核。' },
  ],
  账单: [
    { title: '账单是怎样生成的', text: '系统在每月账单日汇总租金和水电，生成待审核账单。' },
    { title: '开通线上收款', text: '提交收款账户资料，审核通过后在“收款设置”中选择该账户。' },
  ],
  设备: [
    { title: '安装智能电表后如何绑定房间', text: '在房间详情中点击“绑定设备”，选择电表即可。' },
    { title: '门锁离线怎么办', text: '请检查网关的电源和网络；如仍离线，请把网关移近门锁再试。' },
  ],
}

const questions: Record<string, ArticleText[]> = {
  账号: [
    {
      title: '忘记登录密码怎么办？',
      text: '请使用手机验证码登录，再到“系统设置”中设置新密码。',
      isTop: true,
    },
    { title: '如何在物业端和住户端之间切换？', text: '在“我的”页面点击切换按钮即可。', isTop: true },
    { title: '实名认证需要多久？', text: '资料齐全时通常几分钟内完成。' },
  ],
  账单与支付: [
    { title: '住户付款后多久到账？', text: '线上支付的款项一般在下一个工作日到账。', isTop: true },
    {
      title: '逾期账单会收取滞纳金吗？',
      text: '会。按合同约定的比例逐日计算，编辑账单时可以优惠。',
      isTop: true,
    },
    { title: '账单金额有误怎么修改？', text: '待审核和待支付的账单可以编辑；已支付的账单请先退回。' },
  ],
  智能设备: [
    {
      title: '电表读数长时间没有更新？',
      text: '请确认集中器在线，并在电表详情中点击“电表抄表”。',
      isTop: true,
    },
    { title: '门锁电量低于多少需要更换电池？', text: '低于20%时请及时更换，以免影响开门。', isTop: true },
  ],
}

const texts: Record<ArticleKind, Record<string, ArticleText[]>> = {
  notice: notices,
  news,
  guide: guides,
  faq: questions,
}

export function addArticles(world: World) {
  for (const kind of Object.keys(texts) as ArticleKind[]) {
    for (const [name, articles] of Object.entries(texts[kind])) {
      const { id: category_id } = add(world, world.articleCategories, { kind, name })
      for (const [index, { title, text, isTop, link = '' }] of articles.entries()) {
        const picture = `/api/files/article-${world.lastId % 4}.svg`
        add(world, world.articles, {
          kind,
          category_id,
          title,
          desc: text.slice(0, 40),
          picture,
          content: `<p>${text}</p>${kind === 'faq' ? '' : `<p><img src="${picture}" alt=""></p>`}`,
          add_time: `${addDays(today(), -3 - (world.lastId % 40))} 09:30`,
          click: 120 + ((world.lastId * 37) % 900) + index,
          is_top: isTop ? '1' : '0',
          content_type: link ? '2' : '1',
          network_url: link,
        })
      }
    }
  }
}
