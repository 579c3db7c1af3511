import { shallowReactive, type Component } from 'vue'
import type { RouteName } from './stack'

export interface TabItem {
  route: RouteName
  text: string
  icon: Component
  selectedIcon: Component
  dot?: boolean
}

export const tabItems = shallowReactive<TabItem[]>([])

export function setupTabs(items: TabItem[]) {
  tabItems.splice(0, tabItems.length, ...items.map((item) => shallowReactive(item)))
}

const findTab = (route: RouteName) => tabItems.find((item) => item.route === route)!

export function setTabText(route: RouteName, text: string) {
  findTab(route).text = text
}

export function setTabDot(route: RouteName, shown: boolean) {
  findTab(route).dot = shown
}
