/** A place where the service can be visited. */
export interface BranchRecord {
  id: number
  name: string
  logo: string
  address: string
  longitude: string
  latitude: string
  /** The opening days. */
  business_cycle: string
  business_hours_start: string
  business_hours_end: string
  /** Metres from the position that was sent, if any. */
  distance?: number | string
  username: string
  mobile: string
  describe: string
  picture: string[]
}

export function distanceText(metres: BranchRecord['distance']) {
  const distance = Number(metres ?? 0)
  if (!distance) return ''
  return distance > 1000 ? `距${(distance / 1000).toFixed(2)}km` : `距${distance}m`
}
