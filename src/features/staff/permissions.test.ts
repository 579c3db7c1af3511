import { expect, test } from 'vitest'
import { chosenRules, permissionTree, toggleCategory, toggleProperty, toggleRule } from './permissions'

const offers = [
  { property_id: 7, rule_data: [{ rule: [{ id: 1 }, { id: 2 }] }, { rule: [{ id: 3 }] }, { rule: null }] },
  { property_id: 8, rule_data: null },
]

test('selecting a rule selects its category and property; deselecting the last rule deselects them', () => {
  const tree = permissionTree(offers)
  const property = tree[0]!
  const [rooms, bills] = property.rule_data
  toggleRule(property, bills!, bills!.rule[0]!)
  toggleRule(property, rooms!, rooms!.rule[1]!)
  expect(chosenRules(tree)).toEqual([{ property_id: 7, rule_id: [2, 3] }])
  toggleCategory(property, rooms!)
  expect(chosenRules(tree)).toEqual([{ property_id: 7, rule_id: [3] }])
  toggleRule(property, bills!, bills!.rule[0]!)
  expect(chosenRules(tree)).toEqual([])
})

test('selecting a property selects all its rules; a category without rules does not keep it selected', () => {
  const tree = permissionTree(offers)
  tree.forEach(toggleProperty)
  expect(chosenRules(tree)).toEqual([
    { property_id: 7, rule_id: [1, 2, 3] },
    { property_id: 8, rule_id: [] },
  ])
  for (const category of tree[0]!.rule_data.slice(0, 2)) toggleCategory(tree[0]!, category)
  expect(chosenRules(tree)).toEqual([{ property_id: 8, rule_id: [] }])
})

test('granted permissions are recognised as text or number, and are sent unchanged', () => {
  const tree = permissionTree(offers, { 7: { rule_id: ['2'] }, 8: { rule_id: [] } })
  expect(tree[0]!.rule_data.map(({ is_checked }) => is_checked)).toEqual([true, false, false])
  expect(chosenRules(tree)).toEqual([
    { property_id: 7, rule_id: [2] },
    { property_id: 8, rule_id: [] },
  ])
})
