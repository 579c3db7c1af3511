import type { Call, Upload } from './call'
import { merge, type Feature } from './feature'
import { readUpload } from './files'
import type { World } from './world'
import account from './account/feature'
import bills from './bills/feature'
import charges from './charges/feature'
import gates from './gates/feature'
import home from './home/feature'
import leases from './leases/feature'
import locks from './locks/feature'
import messages from './messages/feature'
import meters from './meters/feature'
import parking from './parking/feature'
import payees from './payees/feature'
import payment from './payment/feature'
import prepaid from './prepaid/feature'
import properties from './properties/feature'
import repairs from './repairs/feature'
import shop from './shop/feature'
import smartHome from './smart-home/feature'
import stations from './stations/feature'
import support from './support/feature'

const features: Feature[] = [
  account,
  bills,
  charges,
  gates,
  home,
  leases,
  locks,
  messages,
  meters,
  parking,
  payees,
  payment,
  prepaid,
  properties,
  repairs,
  shop,
  smartHome,
  stations,
  support,
]

/** The handlers of all features by `group.key`. */
export const handlers = merge(
  features
    .flatMap((feature) => Object.entries(feature.handlers ?? {}))
    .flatMap(([group, parts]) =>
      (parts as Record<string, (call: Call) => unknown>[])
        .flatMap((part) => Object.entries(part))
        .map(([key, handler]) => [`${group}.${key}`, handler] as const),
    ),
)

export const externalEvents = merge(
  features.flatMap((feature) => Object.entries(feature.externalEvents ?? {})),
)

const seeds = features
  .flatMap((feature) => Object.entries(feature.seeds ?? {}))
  .sort(([one], [other]) => Number(one) - Number(other))

export function createWorld() {
  const tables = merge<unknown>(features.flatMap(({ records }) => Object.entries(records?.() ?? {})))
  const world = {
    lastId: 100,
    faults: [],
    commands: new Map(),
    ...Object.fromEntries(tables),
  } as unknown as World
  for (const [, seed] of seeds) seed(world)
  return world
}

const pictures = merge(features.flatMap((feature) => Object.entries(feature.pictures ?? {})))

/** A drawing, a document or an upload. */
export function readFile(name: string): Upload | undefined {
  const [, picture = '', variant] = /^(.*?)(?:-(\d+))?\.svg$/.exec(name) ?? []
  const drawing = pictures.get(picture)?.(Number(variant ?? 0))
  if (drawing) return { type: 'image/svg+xml', bytes: Buffer.from(drawing) }
  return features.map(({ file }) => file?.(name)).find(Boolean) ?? readUpload(name)
}
