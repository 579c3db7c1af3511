// Opens every entry of the tabs and menus, and checks that the service accepts the requests of its screen.
import type { RouteName } from '../src/framework'
import { expect, test } from './app'
import {
  first,
  landlord,
  readScreen,
  resident,
  visit,
  collectErrors,
  type Query,
  type Visitor,
} from './visit'

type WithoutPrefix<Name> = Name extends `pages/${infer Rest}` ? Rest : never
type Route = WithoutPrefix<RouteName>

interface Menu {
  on: Route
  query?: Query
  /** A keyword to search for first. */
  keyword?: string
  /** The route that each entry opens. The keys are what to tap: whole texts or `.selectors`, joined by `>`. */
  entries: Record<string, Route>
}

const staff: Visitor = { mobile: '13800000002', side: 'owner' }

const messageEntries: Menu['entries'] = {
  合同消息: 'messagebox/messagelist',
  账单消息: 'messagebox/messagelist',
  系统消息: 'messagebox/messagelist',
  客服消息: 'user/feedbackbox/feedback',
}
const accountEntries: Menu['entries'] = {
  订单管理: 'shopbox/order/orderlist',
  服务中心: 'servicebox/index',
  系统设置: 'user/set',
  关于我们: 'user/aboutus',
}

const searchResult = (group: string) => `.card:below(h2:text-is("${group}"))`

const propertySide: Menu[] = [
  {
    on: 'index/index',
    entries: {
      输入关键词搜索: 'glo_search_he/index',
      合同: 'contractbox/propertycontract',
      账单: 'billbox/billproperty',
      水电: 'smartyjbox/devicestatistics',
      预付: 'user/prepaymentbox/prepaymentlist',
      待收总金额: 'billbox/pendbilllist',
      逾期支付总金额: 'billbox/pendbilllist',
      待审合同: 'contractbox/htlist',
      合同到期: 'contractbox/htlist',
      网关: 'doorlockbox/gateway_he/gateway_list',
      公摊: 'smartyjbox/publicbox/index',
      门锁: 'doorlockbox/locklist',
      门禁: 'guardbox/guard_list',
      光伏: 'index/placeholderindex',
      充电桩: 'charstat_he/index',
      停车场: 'parkinglot_he/index',
      更多: 'index/morenav',
      开通收款: 'user/huifu_he/huifu_index',
      '添加房源>澄湖公寓': 'roombox/addoneroom',
      '办理入住>澄湖公寓': 'realbox/vacancyf',
    },
  },
  {
    on: 'index/morenav',
    entries: {
      电表集中器: 'smartyjbox/metercollectorhe/metercollector',
      电表管理: 'smartyjbox/electricmeter',
      水表集中器: 'smartyjbox/watermeterhe/waterlist',
      水表管理: 'smartyjbox/watermeterhe/watermeter',
      添加物业: 'realbox/addproperty',
      公摊设备: 'smartyjbox/publicbox/index',
      门锁管理: 'doorlockbox/locklist',
      网关管理: 'doorlockbox/gateway_he/gateway_list',
      门禁管理: 'guardbox/guard_list',
      光伏发电: 'index/placeholderindex',
      充电桩: 'charstat_he/index',
      停车系统: 'parkinglot_he/index',
      预付水电: 'user/prepaymentbox/prepaymentlist',
    },
  },
  { on: 'index/real', entries: { 澄湖公寓: 'realbox/resldata', 已出租: 'realbox/vacancyf' } },
  {
    on: 'realbox/resldata',
    query: ({ property }) => ({ property_id: property.id }),
    entries: {
      财务统计: 'realbox/month_sr',
      待收: 'billbox/billlist',
      空置: 'realbox/vacancyf',
      合同管理: 'contractbox/htlist',
      能耗管理: 'realbox/enermag_list',
      '更多>房间模板': 'roombox/templatelist',
      '更多>账单模板': 'contractbox/contracttemplate',
      '更多>电表管理': 'smartyjbox/electricmeter',
      '更多>水表管理': 'smartyjbox/watermeterhe/watermeter',
      '更多>门锁管理': 'doorlockbox/locklist',
      '更多>网关管理': 'doorlockbox/gateway_he/gateway_list',
      '更多>门禁管理': 'guardbox/guard_list',
      '更多>电费方案': 'billscheme_he/electrme_he/index',
      '更多>水费方案': 'billscheme_he/waterme_he/index',
      '更多>收款设置': 'realbox/collection_set',
      '更多>楼栋管理': 'roombox/buildinglist',
      '更多>物业编辑': 'realbox/editproperties',
    },
  },
  {
    on: 'realbox/realdeta',
    query: ({ world }) => {
      const hasLock = new Set(world.locks.map(({ room_id }) => room_id))
      return {
        room_id: first(world.contracts, (one) => one.status === '2' && hasLock.has(one.room_id)).room_id,
      }
    },
    entries: {
      合同信息: 'contractbox/contractlist',
      租期剩余: 'contractbox/contractdeta',
      绑定设备: 'smartyjbox/addsmart',
      '电表>.list-row': 'smartyjbox/electricitylog',
      '水表>.list-row': 'smartyjbox/watermeterhe/waterlog',
      '门锁>.list-row': 'doorlockbox/lock_data',
    },
  },
  {
    on: 'realbox/realdeta',
    query: ({ world, property }) => ({
      room_id: first(
        world.rooms,
        (room) =>
          room.property_id === property.id &&
          !world.contracts.some(({ room_id, status }) => room_id === room.id && status !== '3'),
      ).id,
    }),
    entries: { 编辑房间: 'realbox/editing_room', 点击添加合同: 'contractbox/entercontract' },
  },
  {
    on: 'glo_search_he/index',
    keyword: 'A座-8层-806',
    entries: {
      [searchResult('电表管理')]: 'smartyjbox/electricitylog',
      [searchResult('水表管理')]: 'smartyjbox/watermeterhe/waterlog',
      [searchResult('房间管理')]: 'realbox/realdeta',
      [searchResult('合同管理')]: 'contractbox/contractdeta',
      [searchResult('账单管理')]: 'billbox/billdeta',
    },
  },
  {
    on: 'glo_search_he/index',
    keyword: '澄湖公寓',
    entries: { [searchResult('物业管理')]: 'realbox/resldata' },
  },
  {
    on: 'messagebox/message',
    entries: { ...messageEntries, 流量账单: 'service_he/index', 工单消息: 'user/repairsbox/repairslist' },
  },
  {
    on: 'index/myinfo',
    entries: {
      ...accountEntries,
      已企业认证: 'user/enterprisecertif',
      点击切换切换住户端: 'tenantbox/tenantnav',
      已实名认证: 'user/realname',
      权限管理: 'user/jurisdictionhe/staffallocation',
      收款账户: 'user/huifu_he/huifu_index',
      财务报表: 'billbox/finance_nav',
    },
  },
]

const residentSide: Menu[] = [
  {
    on: 'index/index',
    entries: {
      房源: 'tenantbox/myhousing',
      合同: 'tenantbox/contractbox/contractlist',
      水电表: 'tenantbox/smartyjbox/shebeilist',
      报修: 'tenantbox/repairsbox/repairslist',
      设备: 'tenantbox/zhinligene_he/index',
      '租金/月': 'tenantbox/smartyjbox/shebeilist',
      账单待缴: 'tenantbox/billbox/billlist',
      '.list-row': 'tenantbox/billbox/billdeta',
    },
  },
  {
    on: 'index/real',
    entries: {
      A座单元门: 'tenantbox/doorlockbox/public_lock',
      'A座-8层-806门锁': 'tenantbox/doorlockbox/lock_data',
      '门禁管理>A座大门入口': 'tenantbox/guardbox/qrcode_he/qrcodelist',
    },
  },
  { on: 'messagebox/message', entries: { ...messageEntries, 工单消息: 'tenantbox/repairsbox/repairslist' } },
  {
    on: 'index/myinfo',
    entries: {
      ...accountEntries,
      实名未认证: 'user/realname',
      我的合同: 'tenantbox/contractbox/contractlist',
      我的账单: 'tenantbox/billbox/billlist',
    },
  },
]

const tours = [
  { who: 'a landlord', as: landlord, menus: propertySide },
  // Staff see only the properties and rooms that they have been granted. Their other menus are the landlord's.
  { who: 'staff', as: staff, menus: propertySide.filter(({ query }) => query) },
  { who: 'a resident', as: resident, menus: residentSide },
]

for (const { who, as, menus } of tours) {
  test(`every menu entry opens its screen for ${who}`, async ({ app, page }) => {
    test.slow()
    const { errors, running } = collectErrors(page, /(?:)/)
    const area = app.top.or(page.locator('.van-popup'))
    const waiting = app.top.locator('[aria-busy=true], [role=progressbar]').filter({ visible: true })
    const isSettled = async () =>
      !!(await readScreen(page)).trim() && !(await waiting.count()) && !running.size
    await app.start('pages/index/placeholderindex', as.mobile, as.side)
    await app.top.waitFor()

    for (const { on, query, keyword, entries } of menus) {
      // Staff look at their landlord's records.
      await visit(page, {
        route: `pages/${on}`,
        as: as === staff ? landlord : as,
        query,
        taps: keyword ? [{ field: '关键字搜索', text: keyword }, { element: '.search-bar .link' }] : [],
      })

      for (const [taps, route] of Object.entries(entries)) {
        for (const tap of taps.split('>')) {
          // The text may follow the number of a badge.
          const found = tap.startsWith('.')
            ? area.locator(tap)
            : area.getByText(new RegExp(`^\\s*\\d*\\s*${tap}\\s*$`))
          await found.filter({ visible: true }).first().click()
        }
        await expect(app.top, taps).toHaveAttribute('data-page', `pages/${route}`)
        await expect.poll(isSettled, { message: taps, intervals: [20] }).toBe(true)
        expect(await readScreen(page), taps).not.toMatch(/undefined|NaN|参数有误|点击重试/)
        expect(errors, taps).toEqual([])
        await page.goBack()
        await expect(app.top).toHaveAttribute('data-page', `pages/${on}`)
      }
    }
  })
}
