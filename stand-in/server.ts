import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Connect } from 'vite'
import { done, isAnswer, Refusal, refuse, type Answer, type Call, type Upload } from './call'
import { isEmpty, withFault, type Fault } from './faults'
import { createWorld, externalEvents, readFile } from './features'
import { FILES_PATH } from './files'
import { finishPayment, PAYMENT_PATH, paymentPage } from './payment/payments'
import { findRoute } from './routes'
import type { World } from './world'

// The service uses China's time zone, wherever it runs.
process.env.TZ = 'Asia/Shanghai'

const worlds = new Map<string, World>()

/** Every session id has a world of its own, so that tests run side by side. The latest 40 are kept. */
function worldOf(session: string) {
  const world = worlds.get(session) ?? createWorld()
  worlds.delete(session)
  worlds.set(session, world)
  const [oldest] = worlds.keys()
  if (worlds.size > 40) worlds.delete(oldest ?? '')
  return world
}

/** Records hold only the paths of files. Answers hold full addresses, which phones need. */
const originOf = ({ headers }: IncomingMessage) =>
  `${headers['x-forwarded-proto'] ?? 'http'}://${headers.host}`

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  return Buffer.concat(chunks)
}

async function readData(request: IncomingMessage, url: URL) {
  const data: Record<string, unknown> = Object.fromEntries(url.searchParams)
  const body = await readBody(request)
  const type = request.headers['content-type'] ?? ''
  let file: Upload | undefined
  if (type.startsWith('multipart/')) {
    const form = await new Response(new Uint8Array(body), { headers: { 'content-type': type } }).formData()
    for (const [key, value] of form) {
      if (typeof value === 'string') data[key] = value
      else file = { type: value.type, bytes: Buffer.from(await value.arrayBuffer()) }
    }
  } else if (body.length) {
    Object.assign(data, JSON.parse(body.toString().replaceAll(originOf(request) + FILES_PATH, FILES_PATH)))
  }
  return { data, file }
}

async function answer(request: IncomingMessage, url: URL): Promise<Answer> {
  const path = url.pathname.slice('/api/'.length)
  const world = worldOf(String(request.headers.dmlsessid ?? ''))
  if (path === 'stand-in/fault') {
    world.faults.push((await readData(request, url)).data as unknown as Fault)
    return done('已设置')
  }
  if (path === 'stand-in/emptyReply') {
    world.emptyReply = (await readData(request, url)).data as unknown as Answer
    return done('已设置')
  }
  const externalEvent = path.startsWith('stand-in/') && externalEvents.get(path.slice('stand-in/'.length))
  if (externalEvent) {
    externalEvent(world)
    return done('已设置')
  }
  const route = findRoute(request.method, path)
  if (!route?.handler) return { code: 404, msg: `接口不存在：${path}`, data: null }

  const { handler } = route
  const reply = await withFault(world, route.name, async () => {
    const { token } = request.headers
    const user = token && world.users.find((one) => one.token === token)
    if (!user && route.needsLogin) refuse('登录已失效，请重新登录', 1001)

    const [id = '', secondId = ''] = (route.pattern.exec(path) ?? []).slice(1).map(decodeURIComponent)
    const call = { world, user, id, secondId, ...(await readData(request, url)) } as Call
    const result = await handler(call)
    return isAnswer(result) ? result : { code: 200, msg: 'success', data: result ?? null }
  })
  return request.method === 'GET' && world.emptyReply && isEmpty(reply.data) ? world.emptyReply : reply
}

function sendFile(response: ServerResponse, name: string) {
  const file = readFile(name)
  response.statusCode = file ? 200 : 404
  if (file) response.setHeader('content-type', file.type)
  response.setHeader('cache-control', 'max-age=3600')
  response.end(file?.bytes)
}

/** The payment page sends no session id, so the payment may belong to any world. */
function sendPaymentPage({ method }: IncomingMessage, response: ServerResponse, url: URL) {
  const id = url.pathname.slice(PAYMENT_PATH.length)
  const payment = [...worlds.values()].flatMap(({ payments }) => payments).find((one) => one.id === id)
  if (payment && method === 'POST') finishPayment(payment, url.searchParams.get('paid') === '1')
  response.setHeader('content-type', 'text/html; charset=utf-8')
  response.end(paymentPage(payment))
}

/** Answers the requests below /api/ and the payment page, and leaves all others to the next handler. */
export async function standInService(
  request: IncomingMessage,
  response: ServerResponse,
  next: Connect.NextFunction,
) {
  let reply: Answer
  try {
    const url = new URL(`http://localhost${request.url}`)
    if (url.pathname.startsWith(PAYMENT_PATH)) return sendPaymentPage(request, response, url)
    if (!url.pathname.startsWith('/api/')) return next()
    if (url.pathname.startsWith(FILES_PATH)) return sendFile(response, url.pathname.slice(FILES_PATH.length))
    reply = await answer(request, url)
  } catch (error) {
    if (response.destroyed) return
    if (error === 'no answer') return void request.destroy()
    // The answer ends after its first byte: if a browser gets nothing at all, it repeats the request by itself.
    if (error === 'answer lost') return void response.write('{', () => response.destroy())
    if (!(error instanceof Refusal)) console.error(`${request.method} ${request.url}`, error)
    reply =
      error instanceof Refusal
        ? { code: error.code, msg: error.message, data: null }
        : { code: 500, msg: '服务器错误', data: null }
  }
  response.setHeader('content-type', 'application/json; charset=utf-8')
  const origin = originOf(request)
  response.end(
    JSON.stringify(reply)
      .replaceAll(FILES_PATH, origin + FILES_PATH)
      .replaceAll(PAYMENT_PATH, origin + PAYMENT_PATH),
  )
}
