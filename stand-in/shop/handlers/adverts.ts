import type { Handlers } from '../../call'

export const adverts: Handlers<'base'> = {
  getAdList: ({ world, id }) => world.adverts.filter(({ place }) => place === id),
}
