import { isPhone, platform } from './platform'

/** Hands an address to the system: the browser, a shop, or the app that it belongs to. */
export async function openAddress(url: string) {
  if (isPhone) {
    const { AppLauncher } = await import('@capacitor/app-launcher')
    await AppLauncher.openUrl({ url })
  } else if (url.startsWith('http')) {
    window.open(url, '_blank', 'noopener')
  } else {
    location.href = url
  }
}

/** Opens the map app at a point in the coordinates of Chinese maps. */
export function openMap(latitude: number, longitude: number, name = '') {
  const label = encodeURIComponent(name)
  const addresses = {
    android: `geo:${latitude},${longitude}?q=${latitude},${longitude}(${label})`,
    ios: `https://maps.apple.com/?ll=${latitude},${longitude}&q=${label}`,
    web: `https://uri.amap.com/marker?position=${longitude},${latitude}&name=${label}`,
  }
  return openAddress(addresses[platform])
}

export const callPhone = (number: string) => openAddress(`tel:${number}`)
