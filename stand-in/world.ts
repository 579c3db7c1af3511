/** All records of one session. Every feature adds its own tables to this, in its records.ts. */
export interface World {
  lastId: number
}

/** Adds a record and gives it the next id. */
export function add<T extends { id: number }>(world: World, rows: T[], row: Omit<T, 'id'>): T {
  const added = { id: ++world.lastId, ...row } as T
  rows.push(added)
  return added
}

export function remove<T>(rows: T[], shouldRemove: (row: T) => boolean) {
  rows.splice(0, rows.length, ...rows.filter((row) => !shouldRemove(row)))
}
