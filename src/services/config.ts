const service = (import.meta.env.VITE_SERVICE || location.origin).replace(/\/?$/, '/')

/** Where the service is. `VITE_SERVICE` names its root when the app is built. */
export const $config = {
  APIHOST: `${service}api/`,
  ROOTPATH: `${service}api/`,
  ROOTPAZF: service,
  /** The key of the locks' data. The stand-in has a made-up one. */
  LOCKKEY: import.meta.env.VITE_LOCKKEY || (import.meta.env.VITE_SERVICE ? '' : 'STANDINLOCKKEY01'),
}
