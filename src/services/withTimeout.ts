/**
 * After the app was suspended, its timers fire at once. This leaves time to read a response that has arrived meanwhile.
 */
const WAKE_UP_GRACE = 3000

/** Resolves like `promise`, or with undefined if that takes longer than `timeout` milliseconds. */
export async function withTimeout<T>(promise: Promise<T>, timeout: number): Promise<T | undefined> {
  let timer = 0
  const timedOut = new Promise<undefined>((resolve) => {
    timer = window.setTimeout(
      () => (timer = window.setTimeout(resolve, WAKE_UP_GRACE)),
      timeout - WAKE_UP_GRACE,
    )
  })
  try {
    return await Promise.race([promise, timedOut])
  } finally {
    clearTimeout(timer)
  }
}
