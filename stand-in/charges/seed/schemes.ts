import { add, type World } from '../../world'

/** How the first landlord charges for electricity and water. */
export function addSchemes(world: World) {
  const owner_id = world.users[0]?.id ?? 0
  const addScheme = (scheme_name: string, device_type: string, charge_config: Record<string, string>) =>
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
  const flatScheme = addScheme('居民用电', '1', { ...plain, price: '0.56' })
  addScheme('尖峰平谷电价', '1', { ...plain, electricity_mode: '2', ...peaks })
  addScheme('居民用水', '2', { price: '3.50' })

  const meters = world.meters.filter(({ kind, charge_type }) => kind === 'electric' && charge_type === 2)
  for (const meter of meters.slice(1, 3)) Object.assign(meter, { charge_scheme_id: flatScheme.id, price: '' })
}

/** Each property has schemes of its own for its leases. */
export function addPropertySchemes(world: World) {
  const bands = { price_j: '1.35', price_f: '1.10', price_p: '0.78', price_g: '0.42' }
  const service = { is_service: '1', service_name: '线损服务费', service_price: '0.08' }
  const schemes: [name: string, type: string, config: Record<string, string>, remark?: string][] = [
    ['商铺分时电价', '1', { electricity_mode: '2', ...bands, is_service: '0' }],
    ['公寓电价', '1', { electricity_mode: '1', price: '0.70', ...service }],
    ['集中热水', '2', { price: '28.00' }, '每日 6:00 至 23:00 供应'],
    ['公寓水价', '2', { price: '4.20' }],
  ]
  for (const { id: property_id, owner_id } of world.properties)
    for (const [scheme_name, device_type, config, remark = ''] of schemes)
      add(world, world.chargeSchemes, {
        owner_id,
        property_id,
        scheme_name,
        device_type,
        charge_method: '1',
        charge_config: { ...config },
        remark,
      })
}
