import { randomUUID } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { Readable } from 'node:stream'
import { endpoints } from '../src/services/endpoints'
import type { Answer, Fields } from './call'
import { standInService } from './server'

/**
 * Returns a function that calls the service without a port: `request('room.getRoomInfo', {}, id)`. Each connection has
 * a world of its own, unless `session` is given.
 */
export function connect(token = '', side = 'owner', session: string = randomUUID()) {
  return async (name: string, data: object = {}, ...ids: (string | number)[]) => {
    const [group = '', key = ''] = name.split('.')
    const [verb = '', path = ''] =
      (endpoints as Record<string, Record<string, string>>)[group]?.[key]?.split(' ') ?? []
    const address = ids.reduce<string>((text, id) => text.replace(':id', String(id)), path)
    const query = verb === 'GET' ? `?${new URLSearchParams(data as Record<string, string>)}` : ''
    const request = Object.assign(Readable.from(verb === 'GET' ? [] : [Buffer.from(JSON.stringify(data))]), {
      method: verb,
      url: `/api/${address}${query}`,
      headers: { token, 'user-mark': side, dmlsessid: session, host: 'localhost' },
    })
    return new Promise<Omit<Answer, 'data'> & Fields>((resolve, reject) => {
      const response = {
        setHeader() {},
        write: () => reject(new Error('answer lost')),
        end: (text: string) => resolve(JSON.parse(text)),
      }
      standInService(request as unknown as IncomingMessage, response as unknown as ServerResponse, reject)
    })
  }
}
