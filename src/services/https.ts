import { emitAppEvent, storage, toast } from '@/framework'
import type { Path } from './api'
import { $SysCache } from './cache'
import { $config } from './config'
import { offerLogin, openLogin, session } from './session'
import { askBeforeRepeating } from './unknownOutcomes'
import { withTimeout } from './withTimeout'

export interface ApiReply<T = unknown> {
  /** 200: success. Anything else is a failure, explained by `msg` (see `isRefusal`). */
  code: number
  msg: string
  data: T
}

/**
 * Thrown when a request gets no response, or the user decides not to send it. The user knows, so callers can just let it
 * propagate.
 */
export class NoResponseError extends Error {
  /** For `catch`: returns undefined for this error and rethrows any other. */
  static ignore(error: unknown): undefined {
    if (!(error instanceof NoResponseError)) throw error
  }
}

/** A change was sent, but got no response, so the service may have applied it or not. */
export class UnknownOutcomeError extends NoResponseError {}

interface Options {
  /** Show no message if there is no response. */
  quiet?: boolean
  /**
   * For a POST that changes nothing, such as a login or a look-up: without a response it fails like a GET, and no page
   * reloads. What opens, switches or sets something is sent by `$https.postIdempotent`.
   */
  safeToRetry?: boolean
  /** See `$https.postIdempotent`. */
  idempotent?: boolean
  /** How long to wait for the response, in milliseconds. */
  timeout?: number
  /** Identifies what the request adds, where its path and ids don't. Used to detect a repeated POST. */
  dedupeKey?: string
}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'
type Data = Record<string, unknown> | object

const TIMEOUT = 60000
/** `tryGetWithRetry` sends its second request after this time. */
const RETRY_AFTER = 8000
const NO_NETWORK = '网络连接失败，请检查网络后重试'
const UNAVAILABLE = '服务暂不可用，请稍后再试'
const LOGIN_EXPIRED = [1001, 1003, 1004, 1006, 1103, 1104]

const TOO_MANY_REQUESTS = 429

/**
 * Whether the service has refused a GET. It may do so because nothing is there yet. After a server error (5xx) or too many
 * requests, without a response (code 0) or without a valid login, nobody knows whether there is data.
 */
export const isRefusal = ({ code }: ApiReply) =>
  ![0, 200, TOO_MANY_REQUESTS, ...LOGIN_EXPIRED].includes(code) && !(code >= 500 && code < 600)

let sessionId = ''
function getSessionId() {
  const stored = storage.get<string>('session')
  if (stored?.length === 32) return stored
  // `crypto.randomUUID` needs https.
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  const created = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  storage.set('session', created)
  return created
}

function endLogin(sentToken: string, verb: Method | 'UPLOAD') {
  // A late response to a request from before a new login must not end the new one.
  if (session.token && session.token !== sentToken) return
  session.end()
  if (verb === 'POST') offerLogin('此功能需要登录')
  else if (verb !== 'GET') openLogin()
}

async function send<T>(verb: Method | 'UPLOAD', path: string, data?: Data, options: Options = {}) {
  // The path is empty if its id was missing (see `$api`).
  if (!path) return { code: 400, msg: '页面信息有误，请返回重试', data: undefined as T }
  const request = () => exchange<T>(verb, path, data, options)
  // Only these requests do harm if they are sent twice.
  const isAddition = verb === 'POST' && !options.safeToRetry && !options.idempotent
  if (!isAddition) return request()
  const reply = await askBeforeRepeating(request, path, data ?? {}, options.dedupeKey)
  // For the caller, a repetition that the user declines is like a request without a response.
  if (!reply) throw new NoResponseError()
  return reply
}

/** Sends the request and reads the reply. */
async function exchange<T>(verb: Method | 'UPLOAD', path: string, data: Data | undefined, options: Options) {
  const isMutation = verb !== 'GET' && verb !== 'UPLOAD' && !options.safeToRetry
  const { token } = session
  const isOnline = navigator.onLine
  const text = await fetchText(verb, $config.APIHOST + path, data, options.timeout)
  const reply = text === undefined ? undefined : readReply<T>(text)
  if (reply) {
    if (LOGIN_EXPIRED.includes(reply.code)) endLogin(token, verb)
    else if (isMutation && reply.code !== 200) emitAppEvent('mutationFailed')
    if (verb === 'DELETE' && reply.code === 200) emitAppEvent('recordDeleted', path as Path<'DELETE'>)
    return reply
  }
  // A response without a `code` comes from a gateway, so the outcome is unknown as well.
  if (isMutation && isOnline) {
    const cause = text === undefined ? '网络异常' : '服务异常'
    toast(`${cause}，操作结果未知，请先核对再重试`, { duration: 4000 })
    emitAppEvent('mutationFailed')
    throw new UnknownOutcomeError()
  }
  if (options.quiet) throw new NoResponseError(text === undefined ? NO_NETWORK : UNAVAILABLE)
  if (text !== undefined) return { code: 0, msg: UNAVAILABLE, data: undefined as T }
  toast(NO_NETWORK)
  throw new NoResponseError()
}

/** The response body, or undefined if there was no response. */
async function fetchText(verb: Method | 'UPLOAD', url: string, data?: Data, timeout = TIMEOUT) {
  const headers: Record<string, string> = {
    token: session.token,
    'client-type': 'android',
    'user-mark': session.identity ?? '',
    DMLSESSID: (sessionId ||= getSessionId()),
  }
  if (verb !== 'UPLOAD') headers['content-type'] = 'application/json'
  const body = data && (data instanceof FormData ? data : JSON.stringify(data))
  // `no-store`: otherwise a browser delays a repeated GET until the first one has finished.
  const request = fetch(url, {
    method: verb === 'UPLOAD' ? 'POST' : verb,
    headers,
    body,
    cache: 'no-store',
  })
  // The phone's native client ignores abort signals, so only the waiting ends here.
  return withTimeout(
    request.then((answer) => answer.text()),
    timeout,
  ).catch(() => undefined)
}

function readReply<T>(text: string): ApiReply<T> | undefined {
  try {
    const { code, msg, data } = JSON.parse(text)
    return code == null ? undefined : { code: Number(code), msg: String(msg ?? ''), data }
  } catch {
    return undefined
  }
}

function withQuery(path: string, data: Data) {
  const fields = Object.entries(data).map(([key, value]) => [key, String(value ?? '')])
  return path && fields.length ? `${path}?${new URLSearchParams(fields)}` : path
}

/** All requests to the service. They resolve with the reply whatever its code is. */
export const $https = {
  get: <T>(path: Path<'GET'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('GET', withQuery(path, data), undefined, options),
  post: <T>(path: Path<'POST'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('POST', path, data, options),
  put: <T>(path: Path<'PUT'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('PUT', path, data, options),
  delete: <T>(path: Path<'DELETE'>, data: Data = {}, options?: Options): Promise<ApiReply<T>> =>
    send<T>('DELETE', path, data, options),

  /**
   * A POST that can safely be repeated, because it opens, switches, sets or deletes: no question before a second
   * attempt.
   */
  postIdempotent: <T>(path: Path<'POST'>, data: Data = {}): Promise<ApiReply<T>> =>
    send<T>('POST', path, data, { idempotent: true }),

  /** A GET that never throws: without a response it resolves to code 0 with a message to show. */
  async tryGet<T>(path: Path<'GET'>, data: Data = {}, timeout?: number): Promise<ApiReply<T>> {
    try {
      return await $https.get<T>(path, data, { quiet: true, timeout })
    } catch (error) {
      NoResponseError.ignore(error)
      return { code: 0, msg: (error as Error).message, data: undefined as T }
    }
  },

  /**
   * Like `tryGet`, but sends a second request if the first one is slow or gets no response, and takes the first
   * response.
   */
  async tryGetWithRetry<T>(path: Path<'GET'>, data: Data): Promise<ApiReply<T>> {
    const request = () => $https.tryGet<T>(path, data)
    const hasResponse = ({ code }: ApiReply) => code !== 0
    const first = request()
    const early = await Promise.race([
      first,
      new Promise<void>((resolve) => setTimeout(resolve, RETRY_AFTER)),
    ])
    if (early && hasResponse(early)) return early
    const again = request()
    return Promise.race([
      first.then((one) => (hasResponse(one) ? one : again)),
      again.then((one) => (hasResponse(one) ? one : first)),
    ])
  },

  upload<T>(path: Path<'UPLOAD'>, file: File, field: string, form: Record<string, string>) {
    const body = new FormData()
    body.append(field, file)
    for (const [key, value] of Object.entries(form)) body.append(key, value)
    return send<T>('UPLOAD', path, body)
  },

  /** A setting by name or "group.name"; null if it isn't set. */
  config(key = ''): unknown {
    const find = (source: unknown) =>
      key
        .split('.')
        .reduce<unknown>((value, name) => (value as Record<string, unknown> | undefined)?.[name], source)
    return find($config) ?? find($SysCache.get('web_config') || undefined) ?? null
  },
}
