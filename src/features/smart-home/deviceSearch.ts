import { computed, onBeforeUnmount, ref, shallowRef, watch } from 'vue'
import { loading, onAppEvent, toast } from '@/framework'
import { $api } from '@/services/api'
import { $https, NoResponseError } from '@/services/https'
import { rowsOf } from '@/values/answer'
import type { Id } from '@/values/id'
import type { FoundDevice } from './device'
import { COMMAND_PAUSE, isCarriedOut } from './result'

const POLL_DELAY = 1500

/** A gateway's search for devices. It runs until it is stopped or the page closes. */
export function useDeviceSearch(gatewayId: Id) {
  const api = $api.znsmartHome
  const found = shallowRef<FoundDevice[]>([])
  const isRunning = ref(false)
  const showAdded = ref(false)
  let timer = 0
  let isClosed = false
  let isStarting = false
  /** A start request got no response, so the gateway may be searching. */
  let mayBeRunning = false

  // Polls are numbered, so that an old response never replaces a newer one.
  let lastPoll = 0
  const shownPoll = ref(0)
  /** The first poll that was sent after a device was added. Earlier results are outdated. */
  const awaitedPoll = ref(0)
  const isStale = computed(() => shownPoll.value < awaitedPoll.value)
  async function poll() {
    const current = ++lastPoll
    const reply = await $https.tryGet<FoundDevice[]>(api.searchDeviceData(gatewayId), {
      show_added: showAdded.value ? '1' : '0',
    })
    if (isClosed || current < shownPoll.value) return
    shownPoll.value = current
    if (reply.code === 200) found.value = rowsOf(reply.data)
    else toast(reply.msg || '加载失败')
  }
  watch(showAdded, () => isRunning.value || poll())
  onAppEvent(['smartDeviceChanged'], () => {
    awaitedPoll.value = lastPoll + 1
    return poll()
  })

  async function start() {
    if (isStarting) return
    isStarting = true
    const reply = await $https
      .post(api.startSearchDevice(gatewayId), {}, { safeToRetry: true })
      .catch(NoResponseError.ignore)
      .finally(loading.show())
    isStarting = false
    // Stop only after the reply to the start request: an earlier stop could overtake it.
    if (isClosed) return void stop()
    mayBeRunning ||= !reply?.code
    if (!reply) return
    if (!isCarriedOut(reply)) return toast((reply.code !== 200 && reply.msg) || '搜索失败，请稍后再试')
    isRunning.value = true
    timer = window.setInterval(poll, POLL_DELAY)
  }

  async function sendStop() {
    clearInterval(timer)
    const reply = await $https
      .post(api.stopSearchDevice(gatewayId), {}, { safeToRetry: true, quiet: true })
      .catch(NoResponseError.ignore)
    return !!reply && isCarriedOut(reply)
  }

  /** If stopping fails, the search stays shown as running, so that the user can try again. */
  async function stop() {
    const stoppedTimer = timer
    if ((await sendStop()) && timer === stoppedTimer) isRunning.value = mayBeRunning = false
  }

  let toggledAt = 0
  /** Ignores the second half of a double tap. */
  function toggle() {
    if (Date.now() - toggledAt < COMMAND_PAUSE) return
    toggledAt = Date.now()
    return isRunning.value ? stop() : start()
  }

  /** Stops without waiting for the reply. */
  function stopInBackground() {
    isRunning.value = mayBeRunning = false
    sendStop()
  }

  onBeforeUnmount(() => {
    isClosed = true
    if (isRunning.value || mayBeRunning) stopInBackground()
  })

  return { found, isStale, isRunning, showAdded, toggle, stopInBackground }
}
