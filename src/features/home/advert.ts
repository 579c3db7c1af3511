export interface AdvertRecord {
  id: number
  picture: string
  /** A page of the app or a web address. */
  openurl: string
}
