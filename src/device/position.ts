/** Where the phone is, in the coordinates of Chinese maps (GCJ-02); nothing when it can't or mustn't tell. */
export async function currentPosition(): Promise<{ latitude: number; longitude: number } | undefined> {
  const [{ Geolocation }, { default: gcoord }] = await Promise.all([
    import('@capacitor/geolocation'),
    import('gcoord'),
  ])
  try {
    const { coords } = await Geolocation.getCurrentPosition({ timeout: 10000, maximumAge: 60000 })
    const point: [number, number] = [coords.longitude, coords.latitude]
    const [longitude, latitude] = gcoord.transform(point, gcoord.WGS84, gcoord.GCJ02)
    return { latitude, longitude }
  } catch {
    return undefined
  }
}
