const keys = new WeakMap<object, number>()
let lastKey = 0

/**
 * The `key` of a row without an id, such as one that the user has added to a form. With its index as key, a row would
 * take over the elements of a removed one, and with them its running uploads and the second half of a double tap.
 */
export function rowKey(row: object) {
  if (!keys.has(row)) keys.set(row, ++lastKey)
  return keys.get(row)
}
