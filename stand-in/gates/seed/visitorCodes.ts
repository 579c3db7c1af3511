import { personName } from '../../account/seed/people'
import { addDays, today } from '../../dates'
import { seededRandom } from '../../random'
import { add, type World } from '../../world'
import type { Gate, VisitorCode } from '../records'

/** `from` and `to` are days counted from today. */
function addCode(
  world: World,
  gate: Gate,
  user_id: number,
  from: number,
  to: number,
  code: Partial<VisitorCode>,
) {
  add(world, world.visitorCodes, {
    gate_id: gate.id,
    user_id,
    name: '',
    qrcode_type: 1,
    start_time: `${addDays(today(), from)} 08:00:00`,
    end_time: `${addDays(today(), to)} 22:00:00`,
    use_num: 0,
    use_time: '',
    invalid_msg: '',
    ...code,
  })
}

/** Codes for regular visitors at every entrance, many codes for single visits at the first, and a resident's own. */
export function addVisitorCodes(world: World) {
  const random = seededRandom(11)
  const entrances = world.gates.filter(({ through_type }) => through_type === '2')
  for (const gate of entrances) {
    const owner = world.properties.find(({ id }) => id === gate.property_id)?.owner_id ?? 0
    const visits = gate === entrances[0] ? 15 : 0
    for (let day = -visits; day < 0; day++) {
      const used = random.chance(0.8) && { use_num: 1, use_time: `${addDays(today(), day)} 14:26:08` }
      addCode(world, gate, owner, day, day, { name: personName(random), ...used })
    }
    const regular = {
      qrcode_type: 2,
      use_num: random.between(5, 60),
      use_time: `${addDays(today(), -1)} 09:12:40`,
    }
    addCode(world, gate, owner, -200, 165, { ...regular, name: '维修张师傅', invalid_msg: '已不再合作' })
    addCode(world, gate, owner, -90, 275, { ...regular, name: '保洁刘阿姨' })
  }

  // The user 13800000003, who lives in both buildings.
  const residentId = 3
  for (const gate of entrances.filter(({ name }) => /^(A座|2栋)/.test(name))) {
    const visit = { use_num: 1, use_time: `${addDays(today(), -6)} 18:40:12` }
    addCode(world, gate, residentId, -6, -6, { ...visit, name: '周欣悦' })
    addCode(world, gate, residentId, -2, 5, { name: '搬家公司', invalid_msg: '改期了' })
    addCode(world, gate, residentId, 0, 2, { name: '妈妈' })
  }
}
