import { computed, reactive, ref, watch } from 'vue'
import type { FeeEntry } from '@/features/charges/charge'
import { toFeeInfo, type HotWaterFee } from '@/features/charges/water'
import { openPage, useHandoff } from '@/framework'
import type { Figure } from '@/values/answer'
import { today } from '@/values/date'
import { isBlank } from '@/values/input'
import { billTotal, feeSum } from './billTotal'

/** Shared by the forms that add, edit and settle a bill. `charges` are the amounts that come from other pages. */
export function useBillForm(charges: () => unknown[]) {
  const openedOn = today()
  const fields = reactive({
    start_date: openedOn,
    end_date: openedOn,
    cutoff_date: openedOn,
    overdue_fine: '' as Figure,
    rent_fee: '' as Figure,
    deposit_fee: '' as Figure,
    other_fee_info: [] as FeeEntry[],
    other_derate_info: [] as FeeEntry[],
    remark: '',
  })
  /** The room's share of the usage of public meters. */
  const sharedFees = reactive({ electricity_shared_fee: '' as Figure, water_shared_fee: '' as Figure })
  const hasLateFee = ref(false)

  const parts = computed(() => [
    fields.rent_fee,
    fields.deposit_fee,
    ...Object.values(sharedFees),
    ...charges(),
  ])
  const sum = computed(() => billTotal(parts.value, fields.other_fee_info, fields.other_derate_info))
  const hasEnteredAmount = ref(false)
  watch(
    () =>
      !parts.value.every(isBlank) || feeSum([...fields.other_fee_info, ...fields.other_derate_info]).gt(0),
    () => (hasEnteredAmount.value = true),
  )
  /** Empty until an amount has been entered. */
  const total = computed(() => (hasEnteredAmount.value ? sum.value : ''))

  const remarkData = useHandoff('remarkData', ({ remark }) => (fields.remark = remark))
  function editRemark() {
    remarkData.preset({ remark: fields.remark })
    openPage('pages/contractbox/remarkbz')
  }

  const checkLateFee = () => (hasLateFee.value && isBlank(fields.overdue_fine) ? '请输入滞纳金' : undefined)
  function checkNewBill() {
    if (checkLateFee()) return checkLateFee()
    if (!total.value) return '请至少添加一项费用'
    if (!hasLateFee.value && fields.cutoff_date < today()) return '最晚支付日不能小于当前日'
  }

  return reactive({ fields, sharedFees, hasLateFee, total, editRemark, checkLateFee, checkNewBill })
}
export type BillFormState = ReturnType<typeof useBillForm>

/** The hot water charge of a new bill, as returned by its own page. */
export function useHotWater() {
  const hotWater = reactive<HotWaterFee>({ hot_water_fee: '', hot_water_fee_info: toFeeInfo('hot_water') })
  useHandoff('hotWaterFee', (fee) => Object.assign(hotWater, fee))
  return hotWater
}
