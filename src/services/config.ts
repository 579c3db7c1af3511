const service = (import.meta.env.VITE_SERVICE || location.origin).replace(/\/?$/, '/')

/** The service's URLs. `VITE_SERVICE` sets the root at build time. */
export const $config = {
  APIHOST: `${service}api/`,
  ROOTPATH: `${service}api/`,
  ROOTPAZF: service,
  /** Decrypts the locks' data. The stand-in uses a made-up key. */
  LOCKKEY: import.meta.env.VITE_LOCKKEY || (import.meta.env.VITE_SERVICE ? '' : 'STANDINLOCKKEY01'),
}
