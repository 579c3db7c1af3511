import { rowsOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** The permissions that can be given for one property. */
export interface PermissionOffer {
  property_id: Id
  property_name?: Maybe<string>
  rule_data?: Maybe<{ category_name?: Maybe<string>; rule?: Maybe<{ id: Id; name?: Maybe<string> }[]> }[]>
}

export interface StaffMember {
  id: Id
  username?: Maybe<string>
  mobile?: Maybe<string>
}

export interface StaffDetail {
  mobile?: Maybe<string>
  /** By property id. */
  property_data?: Maybe<Record<Id, Maybe<{ rule_id?: Maybe<Id[]> }>>>
}

/** The permissions as a tree. `is_checked` is true for those that the staff member already has. */
export function permissionTree(offers: PermissionOffer[], granted?: StaffDetail['property_data']) {
  return offers.map(({ property_id, property_name, rule_data }) => {
    const grant = granted?.[property_id]
    const isGranted = (id: Id) => rowsOf(grant?.rule_id).some((grantedId) => isSame(grantedId, id))
    return {
      property_id,
      property_name,
      is_checked: !!grant,
      rule_data: rowsOf(rule_data).map(({ category_name, rule }) => ({
        category_name,
        is_checked: rowsOf(rule).some(({ id }) => isGranted(id)),
        rule: rowsOf(rule).map(({ id, name }) => ({ id, name, is_checked: isGranted(id) })),
      })),
    }
  })
}

export type PropertyNode = ReturnType<typeof permissionTree>[number]
type CategoryNode = PropertyNode['rule_data'][number]
type RuleNode = CategoryNode['rule'][number]

function setChecked(category: CategoryNode, isChecked: boolean) {
  for (const node of [category, ...category.rule]) node.is_checked = isChecked
}

/**
 * Selecting any category selects the property. After a deselection it stays selected only if another selected category
 * has rules.
 */
function updateProperty(property: PropertyNode, changed: CategoryNode) {
  property.is_checked =
    changed.is_checked || property.rule_data.some(({ is_checked, rule }) => is_checked && rule.length)
}

export function toggleProperty(property: PropertyNode) {
  property.is_checked = !property.is_checked
  for (const category of property.rule_data) setChecked(category, property.is_checked)
}

export function toggleCategory(property: PropertyNode, category: CategoryNode) {
  setChecked(category, !category.is_checked)
  updateProperty(property, category)
}

export function toggleRule(property: PropertyNode, category: CategoryNode, rule: RuleNode) {
  rule.is_checked = !rule.is_checked
  category.is_checked = category.rule.some(({ is_checked }) => is_checked)
  updateProperty(property, category)
}

export const chosenRules = (tree: PropertyNode[]) =>
  tree
    .filter(({ is_checked }) => is_checked)
    .map(({ property_id, rule_data }) => ({
      property_id,
      rule_id: rule_data.flatMap(({ rule }) =>
        rule.filter(({ is_checked }) => is_checked).map(({ id }) => id),
      ),
    }))
