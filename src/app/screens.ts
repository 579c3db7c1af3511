import { folders, screens } from 'virtual:screens'
import type { RouteName } from '@/framework'

async function loadFolder(route: RouteName) {
  const folder = await folders[route.slice(0, route.lastIndexOf('/'))]!()
  return Object.assign(screens, folder.screens)[route]!
}

/** The screen of a route is the file of the same name. It is there at once if its folder has been loaded. */
export const loadScreen = (route: RouteName) => screens[route] ?? loadFolder(route)

/** The other tabs come right after the start, and with them what all screens share. */
export const loadTabs = () => loadFolder('pages/index/real')
