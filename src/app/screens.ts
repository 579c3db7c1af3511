import { folders, screens } from 'virtual:screens'
import type { RouteName } from '@/framework'

async function loadFolder(route: RouteName) {
  const folder = await folders[route.slice(0, route.lastIndexOf('/'))]!()
  return Object.assign(screens, folder.screens)[route]!
}

/** The screen of a route is the file of the same name. Returns it synchronously if its folder is already loaded. */
export const loadScreen = (route: RouteName) => screens[route] ?? loadFolder(route)

/** Loads the other tabs, and with them the code that all screens share. */
export const loadTabs = () => loadFolder('pages/index/real')
