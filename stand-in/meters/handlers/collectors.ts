import { ownProperty, ownRecords } from '../../access'
import {
  containsKeyword,
  done,
  findOrRefuse,
  matches,
  pageOf,
  refuse,
  toArray,
  without,
  type Call,
  type Fields,
  type Handlers,
} from '../../call'
import { trimmed } from '../../checks'
import { now } from '../../dates'
import { remove } from '../../world'
import type { Collector } from '../records'

function checkCollectors(rows: Fields[], others: Collector[]) {
  const numbers = new Set(others.map(({ device_no }) => device_no))
  for (const { device_name, device_no } of rows) {
    if (!trimmed(device_name) || !trimmed(device_no)) refuse('请完善信息')
    if (numbers.has(device_no)) refuse(`编号${device_no}已存在`)
    numbers.add(device_no)
  }
}

function collectorHandlers(kind: Collector['kind']) {
  const all = ({ world }: Call) => world.collectors.filter((collector) => collector.kind === kind)
  const ownCollector = (call: Call) => findOrRefuse(ownRecords(call, all(call)), call.id, '集中器')

  return {
    list(call: Call) {
      const { world, data } = call
      const found = ownRecords(call, all(call)).filter(
        (collector) =>
          matches(data.property_id, collector.property_id) &&
          (kind === 'water' || matches(data.status, collector.status)) &&
          (containsKeyword(collector.device_name, data.keyword) ||
            containsKeyword(collector.device_no, data.keyword)),
      )
      const rows = found.map((collector) => ({
        ...without(collector, 'kind', 'property_id'),
        property: { name: findOrRefuse(world.properties, collector.property_id).name },
      }))
      return pageOf(rows, data)
    },

    /** Registers all of the collectors or none. The newest come first. */
    create(call: Call) {
      const { world, data } = call
      const property_id = ownProperty(call, data.property_id).id
      const rows = toArray<Fields>(data.data)
      checkCollectors(rows, all(call))
      for (const { device_name, device_no } of rows) {
        const id = ++world.lastId
        world.collectors.unshift({
          id,
          kind,
          property_id,
          device_name,
          device_no,
          status: 1,
          add_time: now(),
        })
      }
      return done('添加成功')
    },

    update(call: Call) {
      const collector = ownCollector(call)
      const { device_name, device_no } = call.data
      const changes = { device_name, device_no: kind === 'electric' ? device_no : collector.device_no }
      checkCollectors(
        [changes],
        all(call).filter((one) => one !== collector),
      )
      Object.assign(collector, changes)
      return done('修改成功')
    },

    delete(call: Call) {
      const { meters, collectors } = call.world
      const { id } = ownCollector(call)
      if (meters.some(({ collector_id }) => collector_id === id)) refuse('该集中器下还有设备，不能删除')
      remove(collectors, (collector) => collector.id === id)
      return done('删除成功')
    },
  }
}

const electric = collectorHandlers('electric')
const water = collectorHandlers('water')

export const electricCollectors: Handlers<'hardware'> = {
  dbgetCollectorList: electric.list,
  dbaddCollector: electric.create,
  dbeditCollector: electric.update,
  dbdelCollector: electric.delete,
}

export const waterCollectors: Handlers<'watermeterhe'> = {
  getCollectorList: water.list,
  addCollector: water.create,
  editCollector: water.update,
  delCollector: water.delete,
}
