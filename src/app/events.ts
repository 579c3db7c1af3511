import type { PickedBillTemplate } from '@/features/leases/contract'
import type { PickedTemplate } from '@/features/properties/roomForm'
import type { Path } from '@/services/api'

/**
 * What pages tell one another. Each event is about one thing that happened, whoever listens. `…Changed` means that
 * something was added, edited or deleted, unless a comment says otherwise.
 */
declare module '../framework/events' {
  interface Events {
    mutationFailed: void // a change was refused, or its answer was lost
    recordDeleted: Path<'DELETE'> // the path of the request

    // Properties and rooms
    propertyChanged: void
    roomChanged: void // one or more, or the name of their building
    roomTemplateChanged: void
    roomTemplatePicked: PickedTemplate // for new rooms

    // Leases
    contractChanged: void // also approved, renewed or ended, which adds or voids bills
    lesseeChanged: void
    billTemplateChanged: void
    billTemplatePicked: PickedBillTemplate // for a new contract
    enterpriseChanged: void // loaded again, since its review may have ended

    // Bills
    billChanged: void // also reviewed, paid, postponed or voided

    // Charge schemes
    chargeSchemeChanged: void

    // Meters and their balances
    meterChanged: void // also read, or bound to a room
    meterSwitched: void // on or off, or its state was read
    meterBalanceChanged: void
    collectorChanged: void
    publicSchemeChanged: void // how the usage of a public meter is divided

    // Door locks
    lockChanged: void // its name, battery level or room, or whether it is public
    lockFreezeChanged: void
    lockSettingChanged: void
    passageModeChanged: void
    passcodeChanged: void
    lockCardChanged: void
    lockGatewayChanged: void

    // Gates
    gateChanged: void
    gatePersonChanged: void
    visitorCodeChanged: void

    // The resident's smart home
    smartDeviceChanged: void
    smartGatewayChanged: void
    sceneChanged: void
    sceneDevicesChanged: void
    timerChanged: void

    // Parking lots
    parkingLotChanged: void
    laneChanged: void
    cameraChanged: void
    spaceGroupChanged: void
    fixedVehicleChanged: void
    monthlyCarChanged: void
    blacklistChanged: void
    carLetIn: void // by hand
    stayChanged: void // the record of a car's entry and exit
    couponChanged: void
    couponsBought: void // by a merchant
    merchantChanged: void
    merchantAccountChanged: void

    // Charging stations
    stationChanged: void // also transferred
    stationCodeChanged: void
    stationFaultHandled: void
    feeRuleChanged: void

    // The user and the platform
    identitySubmitted: void // for verification
    payeeChanged: void
    staffRightsChanged: void
    repairRequested: void
    serviceFeePaid: void
    orderChanged: void // paid, cancelled, received or deleted
    shippingAddressChanged: void
  }
}
