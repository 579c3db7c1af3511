import type { EventName } from '@/framework'

/** The events to emit after a change of a bill: one for each page that listens. */
export const billEvents = {
  added: ['addContractInfo_jzd'],
  edited: [
    'contractDelete_bjzd_1',
    'contractDelete_bjzd_2',
    'contractDelete_bjzd_3',
    'contractDelete_bjzd_4',
    'contractDelete_bjzd_5',
  ],
  /** Voided or deleted. */
  withdrawn: [
    'contractDelete_zfzd_1',
    'contractDelete_zfzd_2',
    'contractDelete_zfzd_3',
    'contractDelete_zfzd_4',
  ],
  /** Reviewed, urged, postponed, or its declared payment rejected. */
  handled: ['contractDelete_yq_1', 'contractDelete_yq_2', 'contractDelete_yq_3'],
  receipt: ['contractDelete_ksj_1', 'contractDelete_ksj_2', 'contractDelete_ksj_3', 'contractDelete_ksj_4'],
  invoice: ['contractDelete_kfp_1', 'contractDelete_kfp_2', 'contractDelete_kfp_3'],
  collected: [
    'contractDelete_qrsk_1',
    'contractDelete_qrsk_2',
    'contractDelete_qrsk_3',
    'contractDelete_qrsk_4',
  ],
} satisfies Record<string, EventName[]>

/** The events after which a property's bills must reload. */
export const propertyBillEvents = [
  'addContractInfo_jzd',
  'contractDelete_bjzd_3',
  'contractDelete_zfzd_2',
  'contractDelete_yq_2',
  'contractDelete_ksj_2',
  'contractDelete_kfp_2',
  'contractDelete_qrsk_3',
] as const
