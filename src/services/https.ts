import { storage, toast } from '@/framework'
import { $SysCache } from './cache'
import { $config } from './config'
import type { Path } from './api'
import { offerLogin, openLogin, session } from './session'

export interface ApiReply<T = unknown> {
  /** 200: done. Anything else: refused, and `msg` says why. */
  code: number
  msg: string
  data: T
}

/** A request that got no answer. The app has already told the user; what awaited the answer simply does not go on. */
export class NoAnswer extends Error {}

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'
type Data = Record<string, unknown> | object

const TIMEOUT = 60000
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

async function send<T>(verb: Method | 'UPLOAD', url: string, body?: BodyInit): Promise<ApiReply<T>> {
  const token = session.token
  const headers: Record<string, string> = {
    token,
    'client-type': 'android',
    'user-mark': session.identity ?? '',
    DMLSESSID: (sessionId ||= takeSessionId()),
  }
  if (verb !== 'UPLOAD') headers['content-type'] = 'application/json'

  // The phone's own client knows no abort signal, so the wait ends here.
  let timer = 0
  const timeout = new Promise<never>((_, reject) => (timer = window.setTimeout(reject, TIMEOUT)))
  let text: string
  try {
    const request = fetch(url, { method: verb === 'UPLOAD' ? 'POST' : verb, headers, body })
    text = await Promise.race([request.then((answer) => answer.text()), timeout])
  } catch {
    toast('网络连接失败，请检查网络后重试')
    throw new NoAnswer()
  } finally {
    clearTimeout(timer)
  }

  const reply = readReply<T>(text)
  if (LOGIN_EXPIRED.includes(reply.code)) endLogin(token, verb)
  return reply
}

function readReply<T>(text: string): ApiReply<T> {
  try {
    const reply = JSON.parse(text)
    return { ...reply, code: Number(reply.code) }
  } catch {
    return { code: 0, msg: '服务暂不可用，请稍后再试', data: undefined as T }
  }
}

function withQuery(path: string, data: Data) {
  const query = new URLSearchParams()
  for (const [key, value] of Object.entries(data)) query.append(key, value == null ? '' : String(value))
  return $config.APIHOST + path + (query.size ? `?${query}` : '')
}

const sendJson = <T>(verb: Method, path: string, data: Data) =>
  send<T>(verb, $config.APIHOST + path, JSON.stringify(data))

/** Every exchange with the service. The reply arrives whatever its code is. */
export const $https = {
  get: <T>(path: Path<'GET'>, data: Data = {}) => send<T>('GET', withQuery(path, data)),
  post: <T>(path: Path<'POST'>, data: Data = {}) => sendJson<T>('POST', path, data),
  put: <T>(path: Path<'PUT'>, data: Data = {}) => sendJson<T>('PUT', path, data),
  delete: <T>(path: Path<'DELETE'>, data: Data = {}) => sendJson<T>('DELETE', path, data),

  upload<T>(path: Path<'UPLOAD'>, file: File, field: string, form: Record<string, string>) {
    const body = new FormData()
    body.append(field, file)
    for (const [key, value] of Object.entries(form)) body.append(key, value)
    return send<T>('UPLOAD', $config.APIHOST + path, body)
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
