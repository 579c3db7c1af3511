import { add, type World } from '../../world'

/** How the first landlord charges for electricity and water. */
export function addSchemes(world: World) {
  const owner_id = world.users[0]?.id ?? 0
  const scheme = (scheme_name: string, device_type: string, charge_config: Record<string, string>) =>
    add(world, world.chargeSchemes, {
      owner_id,
      property_id: '',
      scheme_name,
      device_type,
      charge_method: '1',
      charge_config,
      remark: '',
    })
  const plain = { electricity_mode: '1', is_service: '0' }
  const peaks = { price_j: '1.20', price_f: '0.98', price_p: '0.65', price_g: '0.32' }
  const day = scheme('居民用电', '1', { ...plain, price: '0.56' })
  scheme('尖峰平谷电价', '1', { ...plain, electricity_mode: '2', ...peaks })
  scheme('居民用水', '2', { price: '3.50' })

  const meters = world.meters.filter(({ kind, charge_type }) => kind === 'electric' && charge_type === 2)
  for (const meter of meters.slice(1, 3)) Object.assign(meter, { charge_scheme_id: day.id, price: '' })
}
