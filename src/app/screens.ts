import type { Component } from 'vue'
import type { RouteName } from '../framework'

const screens = import.meta.glob<{ default: Component }>('../pages/**/*.vue')

/** The screen of a route is the file of the same name; its code loads when it is first opened. */
export async function loadScreen(route: RouteName) {
  const load = screens[`../${route}.vue`] ?? (() => import('./UnbuiltPage.vue'))
  return (await load()).default
}
