import { platform } from './platform'

const OPTIONS = { timeout: 10000, maximumAge: 60000 }

async function locate(): Promise<{ coords: { latitude: number; longitude: number } }> {
  // On Android the plugin works only with Google's services, which many phones lack.
  if (platform !== 'ios')
    return new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, OPTIONS),
    )
  // An iPhone's web view would ask for permission a second time, in the name of "localhost".
  const { Geolocation } = await import('@capacitor/geolocation')
  return Geolocation.getCurrentPosition(OPTIONS)
}

/** The phone's position in the coordinates of Chinese maps (GCJ-02); undefined if it is unknown or not allowed. */
export async function currentPosition(): Promise<{ latitude: number; longitude: number } | undefined> {
  try {
    const [{ coords }, { default: gcoord }] = await Promise.all([locate(), import('gcoord')])
    const point: [number, number] = [coords.longitude, coords.latitude]
    const [longitude, latitude] = gcoord.transform(point, gcoord.WGS84, gcoord.GCJ02)
    return { latitude, longitude }
  } catch {
    return undefined
  }
}
