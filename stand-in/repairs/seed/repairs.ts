import { addDays, today } from '../../dates'
import { mainLessee } from '../../leases/contracts'
import type { Contract } from '../../leases/records'
import { seededRandom, type SeededRandom } from '../../random'
import { add, type World } from '../../world'
import { repairItems } from '../catalogue'
import type { Repair } from '../records'

/** Descriptions of the damage, in the order of `repairItems`. */
const problems = [
  ['卫生间水龙头关不紧，一直滴水。', '客厅插座没有电，其他房间正常。', '厨房的灯不亮了，换过灯泡也没用。'],
  ['厨房下水道堵塞，洗碗时会返水。', '淋浴间地漏排水很慢。'],
  ['阳台推拉门很难推动，滑轮可能坏了。', '卧室窗户关不严，下雨会渗水。'],
  ['空调制冷效果差，还有异响。', '洗衣机脱水时晃动得很厉害。', '热水器只出冷水，屏幕显示E2。'],
  ['晚上网络经常断开，路由器重启后也没有恢复。'],
  ['衣柜的柜门掉了，需要重新安装。'],
]

/** The steps after the request, by the final status. */
const steps: Record<Repair['status'], [status: number, hour: number, remark: string][]> = {
  1: [],
  2: [[2, 11, '已安排师傅上门，请保持电话畅通。']],
  3: [
    [2, 11, '已安排师傅上门，请保持电话畅通。'],
    [3, 16, '已更换配件，测试正常。'],
  ],
  4: [[4, 10, '自己已经修好了。']],
}

function addRepair(world: World, random: SeededRandom, contract: Contract, status: Repair['status']) {
  const resident = mainLessee(contract)
  if (!resident) return
  const owner_id = world.properties.find(({ id }) => id === contract.property_id)?.owner_id
  const landlord = world.users.find(({ id }) => id === owner_id)?.username ?? ''
  const item = random.pick(repairItems)
  const content = random.pick(problems[item.value - 1] ?? [])
  const day = addDays(today(), -random.between(1, 4) - (status > 2 ? 4 : 0))
  const log = [{ add_time: `${day} 09:12:00`, handler: '住户', remark: content, log_type: '1' }]
  for (const [type, hour, remark] of steps[status]) {
    const handler = type === 4 ? '住户' : landlord
    log.unshift({ add_time: `${day} ${hour}:20:00`, handler, remark, log_type: String(type) })
  }
  add(world, world.repairs, {
    user_id: world.users.find(({ mobile }) => mobile === resident.mobile)?.id ?? 0,
    property_id: contract.property_id,
    room_id: contract.room_id,
    contact_name: resident.username,
    contact_number: resident.mobile,
    repair_item: item.value,
    hope_repair_time: `${addDays(day, 1).replaceAll('-', '/')} ${random.pick(['08:00-10:00', '14:00-16:00'])}`,
    content,
    picture: random.chance(0.4) ? [`/api/files/room-living-${random.between(1, 4)}.svg`] : [],
    status,
    log,
  })
}

/** A repair for every tenth lease, and one in every status for leases of residents with an account. */
export function addRepairs(world: World) {
  const random = seededRandom(7)
  const activeLeases = world.contracts.filter(({ status }) => status === '2')
  const accounts = new Set(world.users.map(({ mobile }) => mobile))
  activeLeases.forEach((contract, index) => {
    if (index % 10 === 0) addRepair(world, random, contract, random.pick([1, 2, 3, 3, 3, 4]))
    if (!contract.lessee_info.some(({ mobile }) => accounts.has(mobile))) return
    for (const status of [3, 4, 2, 1] as const) addRepair(world, random, contract, status)
  })
}
