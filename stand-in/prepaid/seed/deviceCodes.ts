import type { World } from '../../world'

/** The QR codes on stickers: two on meters, two unused ones and an invalid one. */
export function addDeviceCodes(world: World) {
  const courtyard = world.properties[2]
  if (!courtyard) return

  const roomMeters = world.meters.filter(
    ({ property_id, room_id }) => property_id === courtyard.id && room_id,
  )
  const electric = roomMeters.find(({ kind }) => kind === 'electric')
  const water = roomMeters.find(({ kind }) => kind === 'water')
  if (electric) electric.device_no = '120000001001'
  world.deviceCodes.push(
    { code: 'DM1001', device_type: '1', isValid: true, meter_id: electric?.id },
    { code: 'DM1002', device_type: '2', isValid: true, meter_id: water?.id },
    { code: 'DM2001', device_type: '1', isValid: true },
    { code: 'DM2002', device_type: '2', isValid: true },
    { code: 'DM0000', device_type: '1', isValid: false },
  )
}
