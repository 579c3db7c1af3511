import folders from 'virtual:screens'
import type { RouteName } from '@/framework'

/** The screen of a route is the file of the same name; its code loads when it is first opened. */
export async function loadScreen(route: RouteName) {
  const files = (await folders[route.split('/')[1]!]?.())?.default
  const load = files?.[`/src/${route}.vue`] ?? (() => import('./UnbuiltPage.vue'))
  return (await load()).default
}
