import { personName } from '../../account/seed/people'
import { addDays, today } from '../../dates'
import { FILES_PATH } from '../../files'
import { seededRandom, type SeededRandom } from '../../random'
import { add, type World } from '../../world'
import type { Gate, GatePerson } from '../records'

function addPersons(world: World, random: SeededRandom, gate: Gate, count: number) {
  const from = addDays(today(), -120)
  const to = addDays(today(), 245)
  /** What differs for the last person and for the one before. */
  const lastPersons: Partial<GatePerson>[] = [
    { person_type: 1, status: '1', through_moment_from: '08:00:00', through_moment_to: '20:00:00' },
    { status: '3', fail_msg: '照片中未识别到人脸' },
  ]
  return Array.from({ length: count }, (_, index) =>
    add(world, world.gatePersons, {
      gate_id: gate.id,
      person_id: String(1001 + index),
      person_name: personName(random),
      person_type: 4,
      sex: random.between(1, 2),
      ic_card: index % 3 ? '' : String(random.between(10_000_000, 99_999_999)),
      id_card: index % 2 ? `33010019920304${1000 + index}` : '',
      birthday: index % 2 ? '1992-03-04' : '',
      through_date_from: from,
      through_date_to: to,
      through_moment_from: '00:00:00',
      through_moment_to: '23:59:59',
      template_img_url: [`${FILES_PATH}face-${index % 3}.svg`],
      status: '2',
      fail_msg: '',
      ...lastPersons[count - 1 - index],
    }),
  )
}

function addPassages(world: World, random: SeededRandom, gate: Gate, persons: GatePerson[], days: number) {
  for (let daysAgo = days; daysAgo > 0; daysAgo--) {
    const day = addDays(today(), -daysAgo)
    for (const hour of ['07', '12', '18', '21']) {
      const person = random.chance(0.85) ? random.pick(persons) : undefined
      add(world, world.passages, {
        gate_id: gate.id,
        person_name: person?.person_name ?? '',
        person_type: String(person?.person_type ?? ''),
        capture_status: person ? '1' : '0',
        cmp_type: person?.ic_card ? '0' : random.pick(['1', '2', '2', '2', '3']),
        ic_card: person?.ic_card ?? '',
        capture_time: `${day} ${hour}:${random.between(10, 59)}:${random.between(10, 59)}`,
      })
    }
  }
}

function addOperations(world: World, gate: Gate) {
  const methods = ['set_basic_settings', 'qr_mode', 'sync_person', 'device_restart', 'open_door']
  for (const [index, method] of methods.entries()) {
    const day = addDays(today(), (index - methods.length) * 3)
    const remark = method === 'device_restart' ? '设备无响应' : ''
    const result_time = Date.parse(`${day}T10:24:00`) / 1000
    add(world, world.gateOperations, {
      gate_id: gate.id,
      method,
      status: remark ? 2 : 1,
      remark,
      day,
      result_time,
    })
  }
}

/** Persons and both logs for every gate. For the first gate, persons and passages fill more than a page. */
export function addGateActivity(world: World) {
  const random = seededRandom(250)
  for (const gate of world.gates) {
    const isBusy = gate === world.gates[0]
    addPassages(world, random, gate, addPersons(world, random, gate, isBusy ? 20 : 4), isBusy ? 10 : 1)
    addOperations(world, gate)
  }
}
