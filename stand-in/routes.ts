import { endpoints } from '../src/services/endpoints'
import type { Call } from './call'
import { handlers } from './features'

export interface Route {
  name: string
  verb: string
  pattern: RegExp
  handler?: (call: Call) => unknown
  needsLogin: boolean
}

/** Endpoints that need no login. */
const publicEndpoints = /^(base\.(?!uploadFile)|login\.(?!cancellation))/

const httpVerb: Record<string, string> = { UPLOAD: 'POST', UNUSED: 'GET', PAGE: 'GET' }

export const routes: Route[] = Object.entries(endpoints).flatMap(([group, keys]) =>
  Object.entries(keys).map(([key, entry]) => {
    const [verb = '', path = ''] = entry.split(' ')
    const name = `${group}.${key}`
    return {
      name,
      verb: httpVerb[verb] ?? verb,
      pattern: new RegExp(`^${path.replaceAll(':id', '([^/]+)')}$`),
      handler: handlers.get(name),
      needsLogin: !publicEndpoints.test(name),
    }
  }),
)

export function findRoute(verb: string | undefined, path: string) {
  const matching = routes.filter((route) => route.verb === verb && route.pattern.test(path))
  // A fixed path wins over one with an id.
  return matching.find((route) => route.pattern.source === `^${path}$`) ?? matching[0]
}
