// The stand-in seeds its portfolio around today, so its figures change with the date, and on the first of a month some
// lists are empty. Tests, stand-in and browser therefore all live on one fixed day, with a clock that runs.
process.env.TZ = 'Asia/Shanghai'
process.env.CLOCK_SHIFT ??= String(Date.parse('2026-12-26T20:00:00+08:00') - Date.now())

/**
 * Also runs in the browser, so it must not use anything from this file.
 * @param {number} shift
 */
export function shiftClock(shift) {
  const realNow = Date.now
  const now = () => realNow() + shift
  Date.now = now
  globalThis.Date = new Proxy(Date, {
    construct: (real, parts, made) => Reflect.construct(real, parts.length ? parts : [now()], made),
  })
}

export const shift = Number(process.env.CLOCK_SHIFT)
shiftClock(shift)
