const numbered = (action: string, count: number) =>
  Array.from({ length: count }, (_, index) => `contractDelete_${action}_${index + 1}`)

/** What a change of a bill announces: one event for each page that listens. */
export const billEvents = {
  added: ['addContractInfo_jzd'],
  edited: numbered('bjzd', 5),
  /** Voided or deleted. */
  withdrawn: numbered('zfzd', 4),
  /** Reviewed, urged, postponed, or its payment returned. */
  handled: numbered('yq', 3),
  receipt: numbered('ksj', 4),
  invoice: numbered('kfp', 3),
  collected: numbered('qrsk', 4),
}
