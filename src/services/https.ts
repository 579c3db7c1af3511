import { ask, emitAppEvent, onAppEvent, storage, toast, usePage } from '@/framework'
import { stack } from '@/framework/stack'
import type { Path } from './api'
import { $SysCache, DAY } from './cache'
import { $config } from './config'
import { offerLogin, openLogin, session } from './session'

export interface ApiReply<T = unknown> {
  /** 200: done. Anything else: refused, and `msg` says why. */
  code: number
  msg: string
  data: T
}

/** A request that got no answer. The app has already told the user; what awaited the answer simply does not go on. */
export class NoResponseError extends Error {
  /** For `catch`: turns this into `undefined`, and throws all else on. */
  static ignore(error: unknown): undefined {
    if (!(error instanceof NoResponseError)) throw error
  }
}

/** No answer to a request that changes something: the service may have done it. */
export class UnknownOutcomeError extends NoResponseError {}

interface Options {
  /** A missing answer is not told. */
  quiet?: boolean
  /** Whatever its verb: without an answer it has just failed, as a login has. Nothing is left to be checked. */
  failsWhenLost?: boolean
  /** See `$https.postIdempotent`. */
  idempotent?: boolean
  /** How long its answer may take, in milliseconds. */
  timeout?: number
  /** What it adds, and to what, where neither its path nor its fields name just that. */
  dedupeKey?: string
}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'
type Data = Record<string, unknown> | object

const TIMEOUT = 60000
/** After this time at the latest, `readTwice` asks once more. */
const RETRY_AFTER = 8000
/** An app that wakes up finds its time-outs expired. What has arrived meanwhile gets this long to be read. */
export const WAKE_UP_GRACE = 3000
const NO_NETWORK = '网络连接失败，请检查网络后重试'
const LOGIN_EXPIRED = [1001, 1003, 1004, 1006, 1103, 1104]

let sessionId = ''
function takeSessionId() {
  const stored = storage.get<string>('session')
  if (stored?.length === 32) return stored
  // `randomUUID` is missing where the app comes over plain http.
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  const created = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  storage.set('session', created)
  return created
}

function endLogin(sentToken: string, verb: Method | 'UPLOAD') {
  // The answer to an old login must not end a newer one.
  if (session.token && session.token !== sentToken) return
  session.end()
  if (verb === 'POST') offerLogin('此功能需要登录')
  else if (verb !== 'GET') openLogin()
}

/** The request that each reply has answered. */
const requests = new WeakMap<object, string>()

/** For an accepted request whose work is not done yet: until it is `settled`, it asks before it is sent again. */
export function markPending(reply: object) {
  const request = requests.get(reply)
  if (request) $SysCache.put(request, true, DAY)
}
export function clearPending(reply: object) {
  const request = requests.get(reply)
  if (request) $SysCache.remove(request)
}

/** What gets something new. All other ids in a request are picked in its form, and may differ when it is sent again. */
const SUBJECT_FIELDS = /^(property|room|contract|goods|parking|mer|gateway|device)_id$/

function requestKey(path: string, data: Data, dedupeKey?: string) {
  const subjects = Object.entries(data).filter(([field]) => SUBJECT_FIELDS.test(field))
  return ['unknown', session.user?.mobile, dedupeKey ?? [path, ...subjects].join(' ')].join(' ')
}

/** Runs when a change was refused or its answer lost, here or on a page above: what this one shows may be old. */
export function onMutationFailed(reload: () => unknown) {
  const page = usePage()
  const isOpen = () => stack.activeTab.value === page || stack.pagesAbove.includes(page)
  onAppEvent(['mutationFailed'], () => isOpen() && reload())
}

async function send<T>(verb: Method | 'UPLOAD', path: string, data?: Data, options: Options = {}) {
  // The id of the path was empty.
  if (!path) return { code: 400, msg: '参数有误，请返回重试', data: undefined as T }
  const changes = verb !== 'GET' && verb !== 'UPLOAD' && !options.failsWhenLost
  // The others do the same however often they are sent.
  const adds = changes && verb === 'POST' && !options.idempotent
  const request = requestKey(path, data ?? {}, options.dedupeKey)
  const isRepeated = adds && $SysCache.get(request)
  if (isRepeated && !(await ask('上一次提交的结果未知，可能已经成功。确定再次提交吗？')))
    throw new NoResponseError()

  const { token } = session
  const isOnline = navigator.onLine
  // Whoever ends the app while it waits won't know the outcome either.
  if (adds && isOnline) $SysCache.put(request, true, DAY)
  const text = await exchange(verb, $config.APIHOST + path, data, options.timeout)
  const reply = text === undefined ? undefined : readReply<T>(text)
  if (reply) {
    if (adds) {
      // Why a repetition was refused says nothing of the first try.
      if (!isRepeated || reply.code === 200) $SysCache.remove(request)
      requests.set(reply, request)
    }
    if (LOGIN_EXPIRED.includes(reply.code)) endLogin(token, verb)
    else if (changes && reply.code !== 200) emitAppEvent('mutationFailed')
    return reply
  }
  // What is no reply at all comes from a gateway, which doesn't know the outcome either.
  if (changes && isOnline) {
    toast('未收到答复，操作结果未知，请先核对再重试', { duration: 4000 })
    emitAppEvent('mutationFailed')
    throw new UnknownOutcomeError()
  }
  if (text !== undefined && !options.quiet)
    return { code: 0, msg: '服务暂不可用，请稍后再试', data: undefined as T }
  if (!options.quiet) toast(NO_NETWORK)
  throw new NoResponseError()
}

/** The text of the answer, if one comes. */
async function exchange(verb: Method | 'UPLOAD', url: string, data?: Data, timeout = TIMEOUT) {
  const headers: Record<string, string> = {
    token: session.token,
    'client-type': 'android',
    'user-mark': session.identity ?? '',
    DMLSESSID: (sessionId ||= takeSessionId()),
  }
  if (verb !== 'UPLOAD') headers['content-type'] = 'application/json'
  const body = data && (data instanceof FormData ? data : JSON.stringify(data))
  // For the sake of its cache a browser would let a repeated look-up wait for the first one.
  const request = fetch(url, {
    method: verb === 'UPLOAD' ? 'POST' : verb,
    headers,
    body,
    cache: 'no-store',
  })
  // The phone's own client knows no abort signal, so the wait ends here.
  let timer = 0
  const timedOut = new Promise<never>((_, reject) => {
    timer = window.setTimeout(
      () => (timer = window.setTimeout(reject, WAKE_UP_GRACE)),
      timeout - WAKE_UP_GRACE,
    )
  })
  try {
    return await Promise.race([request.then((answer) => answer.text()), timedOut])
  } catch {
    return undefined
  } finally {
    clearTimeout(timer)
  }
}

function readReply<T>(text: string): ApiReply<T> | undefined {
  try {
    const { code, msg, data } = JSON.parse(text)
    return code == null ? undefined : { code: Number(code), msg: msg ?? '', data }
  } catch {
    return undefined
  }
}

function withQuery(path: string, data: Data) {
  const fields = Object.entries(data).map(([key, value]) => [key, String(value ?? '')])
  return path && fields.length ? `${path}?${new URLSearchParams(fields)}` : path
}

/** Every exchange with the service. The reply arrives whatever its code is. */
export const $https = {
  get: <T>(path: Path<'GET'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('GET', withQuery(path, data), undefined, options),
  post: <T>(path: Path<'POST'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('POST', path, data, options),
  put: <T>(path: Path<'PUT'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('PUT', path, data, options),
  delete: <T>(path: Path<'DELETE'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('DELETE', path, data, options),

  /** A `post` that does no harm twice, as what opens, switches, sets or deletes: it never asks before a repetition. */
  postIdempotent: <T>(path: Path<'POST'>, data: Data = {}): Promise<ApiReply<T>> =>
    send<T>('POST', path, data, { idempotent: true }),

  /** A `get` for whoever shows the reason of a failure: no answer comes as one more refusal. */
  async tryGet<T>(path: Path<'GET'>, data: Data = {}, timeout?: number): Promise<ApiReply<T>> {
    const reply = await $https.get<T>(path, data, { quiet: true, timeout }).catch(NoResponseError.ignore)
    return reply ?? { code: 0, msg: NO_NETWORK, data: undefined as T }
  },

  /** The same for what must not fail with a single answer that goes missing, such as one page of a long list. */
  async tryGetWithRetry<T>(path: Path<'GET'>, data: Data): Promise<ApiReply<T>> {
    const ask = () => $https.tryGet<T>(path, data)
    const isThere = ({ code }: ApiReply) => code !== 0
    const first = ask()
    const early = await Promise.race([
      first,
      new Promise<void>((resolve) => setTimeout(resolve, RETRY_AFTER)),
    ])
    if (early && isThere(early)) return early
    const again = ask()
    return Promise.race([
      first.then((one) => (isThere(one) ? one : again)),
      again.then((one) => (isThere(one) ? one : first)),
    ])
  },

  upload<T>(path: Path<'UPLOAD'>, file: File, field: string, form: Record<string, string>) {
    const body = new FormData()
    body.append(field, file)
    for (const [key, value] of Object.entries(form)) body.append(key, value)
    return send<T>('UPLOAD', path, body)
  },

  /** A setting by name, or by "group.name"; null when nobody has set it. */
  config(key = ''): unknown {
    const find = (source: unknown) =>
      key
        .split('.')
        .reduce<unknown>((value, name) => (value as Record<string, unknown> | undefined)?.[name], source)
    return find($config) ?? find($SysCache.get('web_config') || undefined) ?? null
  },
}
