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

export function setTabText(index: number, text: string) {
  tabItems[index]!.text = text
}

export function setTabDot(index: number, shown: boolean) {
  tabItems[index]!.dot = shown
}
