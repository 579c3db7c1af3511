import type { SettledElectricity, SettledWater } from '@/features/bills/settlement'
import type { ElectricityFee } from '@/features/charges/electricity'
import type { HotWaterFee, WaterFee } from '@/features/charges/water'
import type { ElectricityPriceForm } from '@/features/leases/billingDefaults'
import type { PickedRoom } from '@/features/leases/contract'
import type { Company } from '@/features/leases/leaseForm'
import type { LesseeForm } from '@/features/leases/lessee'
import type { RentForm } from '@/features/leases/rent'
import type { Increase } from '@/features/leases/terms'
import type { CollectorRecord } from '@/features/meters/collector'
import type { CardForm, Photos } from '@/features/payees/application'
import type { Card, Holder, PickedBank } from '@/features/payees/payee'
import type { Building } from '@/features/properties/building'
import type { FloorRow } from '@/features/properties/roomBatch'
import type { FacilityChoice } from '@/features/properties/roomForm'
import type { SceneRecord } from '@/features/smart-home/scene'
import type { PickedDevice } from '@/features/smart-home/timer'
import type { Figure } from '@/values/answer'

/** What a page and its sub-pages pass to one another. */
declare module '../framework/handoff' {
  interface Handoffs {
    // Properties and rooms
    building: Building | null // null: the picked one was deleted
    facilities: FacilityChoice
    floors: FloorRow[]

    // Leases, bill templates and a property's defaults
    pickedRoom: PickedRoom
    companyData: Company
    lessees: LesseeForm[]
    rentalData: RentForm
    increaseData: Increase & { isIncreasing: boolean }
    overdueData: { hasLateFee: boolean; overdue_fine: Figure }
    electricityData: ElectricityPriceForm
    remarkData: { remark: string } // also of a bill

    // Bills
    electricityCharge: ElectricityFee
    waterFee: WaterFee
    hotWaterFee: HotWaterFee // also of a move-out
    settledElectricity: SettledElectricity[]
    settledWater: SettledWater[]

    // Meters
    collector: CollectorRecord

    // The resident's smart home
    timerTarget: PickedDevice | SceneRecord

    // Applications for a payee account
    newPayeeStep1: Holder
    newPayeeStep2: Card
    editedPayeeStep1: Holder
    editedPayeeStep2: Card
    payeeCardDraft: Partial<CardForm>
    payeePhotosDraft: Partial<Photos>
    bank: PickedBank
    branch: PickedBank
  }
}
