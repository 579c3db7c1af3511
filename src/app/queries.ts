import type { ChargeScheme } from '@/features/charges/scheme'
import type { EntranceGuardRecord } from '@/features/gates/gate'
import type { GatePersonRecord } from '@/features/gates/person'
import type { VisitorQrCode } from '@/features/gates/visitorCode'
import type { Terms } from '@/features/leases/terms'
import type { LockQuery } from '@/features/locks/lock'
import type { ShownCard } from '@/features/locks/cards/icCard'
import type { LockGatewayRecord } from '@/features/locks/gateways/gateway'
import type { ShareRecord, ShownPasscode } from '@/features/locks/passcodes/passcode'
import type { FoundDevice } from '@/features/smart-home/device'
import type { SmartGateway } from '@/features/smart-home/gateway'
import type { SceneRecord } from '@/features/smart-home/scene'
import type { TimerRecord } from '@/features/smart-home/timer'
import type { PortCode } from '@/features/stations/station'
import type { Maybe } from '@/values/answer'
import type { Id } from '@/values/id'

/** 1: electricity, 2: water. */
type MeterType = string

/** For pages that links open. */
interface LinkedQuery {
  /** The side of the app to which the link switches the user: `owner` or `tenant`. */
  identityName?: string
}

interface ChargeQuery {
  /** The charge's position in its list; -1, the default, adds one. */
  indexnum?: string
}

interface SchemeQuery {
  property_id?: string
  /** 1: edits `electricData`. Otherwise the page adds a scheme. */
  editflg?: string
  /** The scheme, also one for water. */
  electricData?: ChargeScheme
}

interface NewTemplateQuery {
  /** The terms of a new lease. A template that is added from it begins with them. */
  terms?: Terms
}

/** For lists from which a form's user picks an entry. */
interface ChoicesQuery {
  property_id: string
  /** 2: opened to manage the entries, not to pick one. */
  tjiaaaflg?: string
}

interface CollectorsQuery {
  /** 1, the default: opened to pick a collector for a meter. 2: to manage them. */
  tjisbflg?: string
  property_id?: string
  /** 1: with filters. */
  gengduoflg?: string
}

interface LockGatewaysQuery {
  /** 1: the gateways of the lock `doorLockId`, 2: the locks of the gateway `gatewayId`. */
  lockadgateflg?: string
  doorLockId?: string
  gatewayId?: string
}

interface LockLogQuery {
  doorLockId: string
  /** A passcode or card number: shows only what it has opened. */
  keyboard_pwd?: string
}

interface LockSettingQuery extends LockQuery {
  /** Which setting: a value of `Editor`, or the `diffeflg` of one of the `lockInfoSettings`. */
  diffeflg?: string
  /** The setting's last known value. The battery and remote opening have keys of their own. */
  setValue?: string
  /** The battery level in per cent. */
  electrNum?: string
  /** 1: the lock can be opened remotely. */
  rangeflgbzhi?: string
  lock_name?: string
}

/** The query of each page. Numbers and flags arrive as text. */
declare module '../framework/stack' {
  interface Queries {
    'pages/billbox/addbill': { property_id?: string; contract_id: string }
    'pages/billbox/billdeta': { bill_id: string; property_id?: string }
    'pages/billbox/billdeta_share': {
      bill_id: string
      /** 1: online, 2: by the landlord's own payment codes. */
      pay_type: string
    }
    'pages/billbox/billlist': {
      property_id?: string
      property_name?: string
      /** The initial status filter: a value of `statusFilters`. */
      zdstatus?: string
      /** 1, the default: with filters. */
      billflg?: string
    }
    'pages/billbox/billproperty': LinkedQuery
    'pages/billbox/collectionconfirm': { bill_id: string; amount?: string; pending_pay_amount?: string }
    'pages/billbox/editbill': { property_id?: string; bill_id: string }
    'pages/billbox/electriccharge_1': ChargeQuery & { property_id?: string; bill_id: string }
    'pages/billbox/electriccharge_2': ChargeQuery & {
      property_id?: string
      contract_id?: string
      start_date?: string
    }
    'pages/billbox/hotwater': { start_date?: string; hot_water_price?: string }
    'pages/billbox/hotwater_1': ChargeQuery & { property_id?: string; bill_id: string }
    'pages/billbox/ofsettlement': {
      property_id?: string
      contract_id: string
      /** A record, which no link can contain: otherwise it could hide that a deposit is forgotten. */
      lease?: { room_deposit?: string }
    }
    'pages/billbox/pendbilllist': {
      /** 6: the overdue bills. */
      type?: string
      property_id?: string
      property_name?: string
    }
    'pages/billbox/remarkbz': { bill_id: string }
    'pages/billbox/waterrate_1': ChargeQuery & { property_id?: string; bill_id: string }
    'pages/billbox/waterrate_2': ChargeQuery & { start_date?: string; water_price?: string }

    'pages/billscheme_he/electrme_he/add_electrme': SchemeQuery
    'pages/billscheme_he/electrme_he/index': { property_id?: string }
    'pages/billscheme_he/waterme_he/add_waterme': SchemeQuery
    'pages/billscheme_he/waterme_he/index': { property_id?: string }

    'pages/charstat_he/charstat_add': { pilesId?: string }
    'pages/charstat_he/charstat_data': { pilesId: string }
    'pages/charstat_he/fault_he/fault_handle': { faultId: string }
    'pages/charstat_he/fault_he/index': { pilesId: string }
    'pages/charstat_he/feerules_he/add_feeru': { standardId?: string }
    'pages/charstat_he/feerules_he/feeru_data': { standardId: string }
    'pages/charstat_he/financial_stat/daily_stat': { piles_id: string }
    'pages/charstat_he/financial_stat/month_stat': { piles_id: string }
    'pages/charstat_he/financial_stat/year_stat': { piles_id: string }
    'pages/charstat_he/order_he/index': { piles_id: string }
    'pages/charstat_he/order_he/order_data': { orderId: string }
    'pages/charstat_he/port_index': { pilesId: string }
    'pages/charstat_he/qrcodehe/qrcode_add': {
      /** 1: adds a code, 2: edits `qrcodeData`. */
      qrcoadoflg: string
      pilesId?: string
      qrcodeData?: PortCode
    }
    'pages/charstat_he/qrcodehe/qrcode_list': { pilesId: string }
    'pages/charstat_he/qrcodehe/qrcodeimg': { linkUrl?: string }
    'pages/charstat_he/shk_pz': { pilesId: string }
    'pages/charstat_he/transf_index': { pilesId: string; pilesName?: string }

    'pages/contractbox/addcontracttemplate': NewTemplateQuery & { property_id: string }
    'pages/contractbox/choosetheroom': { property_id: string }
    'pages/contractbox/contractdeta': { property_id: string; contract_id: string }
    'pages/contractbox/contractlist': { property_id: string; room_id: string; full_room_name?: string }
    'pages/contractbox/contracttemplate': NewTemplateQuery & ChoicesQuery
    'pages/contractbox/editcontracttemplate': { property_id: string; template_id: string }
    'pages/contractbox/editenergy': { property_id: string }
    'pages/contractbox/editthecontract': {
      property_id: string
      contract_id: string
      /** 1: the lease is in force and keeps its dates. */
      jinxinzhflg?: string
    }
    'pages/contractbox/entercontract': {
      property_id: string
      /** 1: for the given room, 2: the user picks a vacant one. */
      luruFlg?: string
      room_id?: string
      full_room_name?: string
      real_name?: string
    }
    'pages/contractbox/hirecontract': {
      property_id: string
      contract_id: string
      full_room_name?: string
      status?: string
      mobile?: string
      start_date?: string
      end_date?: string
      username?: string
      room_deposit?: string
    }
    'pages/contractbox/htlist': {
      /**
       * 1: the contracts of `property_id`. 2 to 4: those of all properties that await approval, were added this month
       * or end this month.
       */
      hetongflg?: string
      property_id?: string
      property_name?: string
      /** The initial status filter, if `hetongflg` is 1. */
      htstatus?: string
    }
    'pages/contractbox/propertycontract': LinkedQuery
    'pages/contractbox/rental': { property_id?: string }
    'pages/contractbox/tenamang_he/add_tenam': { contractId: string; lesseeId?: string }

    'pages/doorlockbox/gateway_he/gateway_data': { gatewayData?: LockGatewayRecord }
    'pages/doorlockbox/gateway_he/gateway_list': { property_id?: string; property_name?: string }
    'pages/doorlockbox/icka_he/ickaadd': LockQuery & { device_id?: string }
    'pages/doorlockbox/icka_he/ickadata': LockQuery & { ickaData?: ShownCard }
    'pages/doorlockbox/icka_he/ickalist': LockQuery & { device_id?: string }
    'pages/doorlockbox/icka_he/ickaperiod': LockQuery & { ickaData?: ShownCard }
    'pages/doorlockbox/lock_data': { doorLockId: string }
    'pages/doorlockbox/locklist': { property_id?: string; property_name?: string }
    'pages/doorlockbox/pasmanag_he/addpaswd': LockQuery & { lock_name?: string }
    'pages/doorlockbox/pasmanag_he/paslist': LockQuery & { lock_name?: string }
    'pages/doorlockbox/pasmanag_he/paswddata': LockQuery & { paswodData?: ShownPasscode }
    'pages/doorlockbox/set_he/basic_info': { doorLockId: string; is_private?: string }
    'pages/doorlockbox/set_he/index': LockQuery
    'pages/doorlockbox/set_he/lock_czlog': LockLogQuery
    'pages/doorlockbox/set_he/lock_gateway': LockGatewaysQuery
    'pages/doorlockbox/set_he/open_mode': { doorLockId: string }
    'pages/doorlockbox/set_he/upelectric': LockSettingQuery

    'pages/guardbox/accesslist': { guardId?: string }
    'pages/guardbox/add_guard': { property_id?: string }
    'pages/guardbox/add_user': { guardId: string; gate?: EntranceGuardRecord }
    'pages/guardbox/configuration_guard': { guardId: string; gate?: EntranceGuardRecord }
    'pages/guardbox/edit_user': { userData?: GatePersonRecord; gate?: EntranceGuardRecord }
    'pages/guardbox/guard_data': { guardId: string }
    'pages/guardbox/guard_list': { property_id?: string }
    'pages/guardbox/operatelist': { guardId?: string }
    'pages/guardbox/qrcode_he/add_qrcode': { guardId: string }
    'pages/guardbox/qrcode_he/edit_qrcode': { qrcodeData?: VisitorQrCode; gate?: EntranceGuardRecord }
    'pages/guardbox/qrcode_he/qrcodeimg': {
      qrcodeId: string
      qrcodeData?: VisitorQrCode
      gate?: EntranceGuardRecord
    }
    'pages/guardbox/qrcode_he/qrcodelist': { guardId: string; gate?: EntranceGuardRecord }
    'pages/guardbox/userlist': { guardId: string; gate?: EntranceGuardRecord }

    'pages/index/ggao': { url?: string }
    /** The device to bind, from a deep link. */
    'pages/index/index': { type?: string; device_no?: string; code?: string }
    'pages/index/placeholderindex': { name?: string }
    'pages/index/trafe_tation': {
      /** The text of a device's QR code, from a deep link. */
      q?: string
    }

    'pages/login/bindingmobile': { access_token?: string; openid?: string }

    'pages/messagebox/messagedata': { message_id: string }
    'pages/messagebox/messagelist': {
      /** A key of `messageKinds`. */
      message_type: string
    }

    'pages/parkinglot_he/blacklist_he/add_black': { black_id?: string }
    'pages/parkinglot_he/business_he/business_add': {
      merchantId?: string
      parkingId?: string
      parkingName?: string
    }
    'pages/parkinglot_he/business_he/business_data': { merchantId: string; parkingId?: string }
    'pages/parkinglot_he/business_he/business_list': { parkingId?: string; parkingName?: string }
    'pages/parkinglot_he/buycoup_he/buycoup_add': { parking_id?: string; mer_id?: string }
    'pages/parkinglot_he/buycoup_he/buycoup_list': { parkingId?: string; merchantId?: string }
    'pages/parkinglot_he/camera_he/camera_add': { cameraId?: string; parkingId?: string }
    'pages/parkinglot_he/camera_he/camera_data': { cameraId: string; parkingId?: string }
    'pages/parkinglot_he/camera_he/camera_list': { parkingId?: string }
    'pages/parkinglot_he/carpark_he/access_records': {
      parkingId?: string
      /** 1: only the vehicles that are inside. */
      statusflg?: string
      /** 3: only the abnormal exits. */
      output_type?: string
    }
    'pages/parkinglot_he/carpark_he/device_state': { parking_id?: string }
    'pages/parkinglot_he/carpark_he/manual_intervention': { parking_id?: string }
    'pages/parkinglot_he/carpark_he/newly_increased': { car_id?: string; parking_id?: string }
    'pages/parkinglot_he/carpark_he/pay_order': { parking_id?: string }
    'pages/parkinglot_he/carpark_he/pay_record': { recordId: string }
    'pages/parkinglot_he/carpark_he/record_deta': { recordId: string }
    'pages/parkinglot_he/carpark_he/record_edit': { recordId: string }
    'pages/parkinglot_he/carpark_he/remote_start': { parking_id?: string }
    'pages/parkinglot_he/carpark_he/rent_acar': { parking_id?: string }
    'pages/parkinglot_he/carpark_he/rental_details': { car_id?: string }
    'pages/parkinglot_he/channel_manag/channel_add': { aisleId?: string; parkingId?: string }
    'pages/parkinglot_he/channel_manag/channel_data': { aisleId: string }
    'pages/parkinglot_he/channel_manag/channel_list': { parkingId?: string }
    'pages/parkinglot_he/charg_config': { parkingId: string }
    'pages/parkinglot_he/coupon_he/coupon_add': { ticketId?: string; parkingId?: string }
    'pages/parkinglot_he/coupon_he/coupon_data': { ticketId: string; parkingId?: string }
    'pages/parkinglot_he/coupon_he/coupon_list': { parkingId?: string }
    'pages/parkinglot_he/fixvehicle_he/fixvehicle_add': { carId?: string; parkingId?: string }
    'pages/parkinglot_he/fixvehicle_he/fixvehicle_data': { carId: string; parkingId?: string }
    'pages/parkinglot_he/fixvehicle_he/fixvehicle_list': { parkingId?: string }
    'pages/parkinglot_he/grant_he/grant_list': { ticketId?: string; parkingId?: string }
    'pages/parkinglot_he/grant_he/index': { ticketId?: string; parkingId?: string; codeLinkUrl?: string }
    'pages/parkinglot_he/merchacou_he/merchacou_list': { parkingId?: string; merchantId?: string }
    'pages/parkinglot_he/parking_add': { parkingId?: string }
    'pages/parkinglot_he/parking_data': { parkingId: string; parkingName?: string }
    'pages/parkinglot_he/parkinglot_stat/daily_stat': { parking_id: string }
    'pages/parkinglot_he/parkinglot_stat/month_stat': { parking_id: string }
    'pages/parkinglot_he/parkinglot_stat/year_stat': { parking_id: string }
    'pages/parkinglot_he/parkspace_he/parkspace_add': { carGroupId?: string; parkingId?: string }
    'pages/parkinglot_he/parkspace_he/parkspace_data': { carGroupId: string }
    'pages/parkinglot_he/parkspace_he/parkspace_list': { parkingId?: string }
    'pages/parkinglot_he/staffgly_he/staffgly_add': { accountId?: string; merchantId?: string }
    'pages/parkinglot_he/staffgly_he/staffgly_data': { accountId: string }
    'pages/parkinglot_he/staffgly_he/staffgly_list': { merchantId?: string }

    'pages/realbox/collection_set': { property_id: string }
    'pages/realbox/editing_room': { property_id: string; room_id: string }
    'pages/realbox/editproperties': { property_id: string }
    'pages/realbox/enermag_list': { propertyId: string }
    'pages/realbox/month_sr': { property_id: string }
    'pages/realbox/realdeta': { property_id?: string; room_id: string }
    'pages/realbox/resldata': { property_id: string }
    'pages/realbox/vacancyf': {
      property_id: string
      property_name?: string
      /** The initial filter: 1 for vacant rooms, 2 for leased ones. */
      fangjData_value?: string
    }

    'pages/roombox/addmultiplerooms': { property_id: string }
    'pages/roombox/addoneroom': { property_id: string }
    'pages/roombox/addroomtempl': { property_id: string; template_id?: string }
    'pages/roombox/buildinglist': ChoicesQuery
    'pages/roombox/editroomtemplate': { property_id: string; template_id?: string }
    'pages/roombox/selectproperty': {
      /** 3: for a new lease, 4: for new rooms. */
      tzhuanflg?: string
    }
    'pages/roombox/setmultipleroom': { property_id: string; region_id: string }
    'pages/roombox/templatelist': ChoicesQuery

    'pages/service_he/index': {
      /** 1: only the unpaid bills, to select and pay. */
      qfuflg?: string
    }
    'pages/service_he/serviceData': {
      serviceBIllId: string
      /** 0: the bill is unpaid. */
      statusflg?: string
    }
    'pages/service_he/servicefee_pay': { amount?: string; sim_ids?: Id[] }

    'pages/shopbox/address/redaclocat': { addressId?: string }
    'pages/shopbox/booking': {
      goods_id: string
      goods_num?: string
      /** The chosen variant, such as "香槟金,指纹版". */
      attr_suk?: string
    }
    'pages/shopbox/order/ordedetails': { order_id: string }
    'pages/shopbox/order/orderlist': {
      /** The initial status filter; by default all orders. */
      type?: string
    }
    'pages/shopbox/paymentorder': {
      order_id: string
      total_price?: string
      masterOrderSn?: string
      goods_ids?: Maybe<Id>[]
    }
    'pages/shopbox/shopdata': { goods_id: string }

    'pages/smartyjbox/add_device': { code: string; device_type: string }
    'pages/smartyjbox/addelectric': { property_id?: string }
    'pages/smartyjbox/addsmart': {
      property_id?: string
      propertyName?: string
      room_id?: string
      /** The initial tab: 1 electricity, 2 water, 3 locks, 4 hot water. */
      conicxz?: string
      /** If given, the new meter replaces `device_id`. */
      huanbian_num?: MeterType
      device_id?: string
    }
    'pages/smartyjbox/brakelog': { electric_meter_id?: string; device_no?: string }
    'pages/smartyjbox/daily_statistical': { property_id?: string }
    'pages/smartyjbox/electricity_log_list': {
      electric_meter_id?: string
      electricName?: string
      use_num?: string
      time?: string
      device_no?: string
      beilv?: string
    }
    'pages/smartyjbox/electricitylog': {
      electric_meter_id?: string
      property_id?: string
      room_id?: string
      room_name?: string
      device_no?: string
    }
    'pages/smartyjbox/electricmeter': { property_id?: string; collector_id?: string }
    'pages/smartyjbox/manpmeter': { device_id?: string; bflg?: MeterType }
    'pages/smartyjbox/metercollectorhe/addcollector': { property_id?: string }
    'pages/smartyjbox/metercollectorhe/beilv': {
      electric_meter_id?: string
      /** The multiplier of the readings. */
      beilv?: string
    }
    'pages/smartyjbox/metercollectorhe/editcollector': {
      collector_id?: string
      device_name?: string
      device_no?: string
    }
    'pages/smartyjbox/metercollectorhe/editmeters': {
      electric_meter_id?: string
      property_id?: string
      device_name?: string
      is_smart_meter?: string
    }
    'pages/smartyjbox/metercollectorhe/metercollector': CollectorsQuery
    'pages/smartyjbox/metercollectorhe/public_meter': {
      device_id: string
      dianorshui: MeterType
      property_id?: string
      property_name?: string
    }
    'pages/smartyjbox/monthly_statistics': { property_id?: string }
    'pages/smartyjbox/publicbox/set_public': {
      schemeId?: string
      scheme_name?: string
      scheme_type?: string
      property_id?: string
      property_name?: string
      device_type?: MeterType
    }
    'pages/smartyjbox/roomwateraddmeter': { property_id?: string; property_name?: string }
    'pages/smartyjbox/shebeilist': { property_id?: string; room_id?: string; room_name?: string }
    'pages/smartyjbox/watermeterhe/addcollector': { property_id?: string }
    'pages/smartyjbox/watermeterhe/addwater': { property_id?: string }
    'pages/smartyjbox/watermeterhe/brakelog': { water_meter_id?: string; device_no?: string }
    'pages/smartyjbox/watermeterhe/editcollector': {
      collector_id?: string
      device_name?: string
      device_no?: string
    }
    'pages/smartyjbox/watermeterhe/editwater': {
      water_meter_id?: string
      property_id?: string
      device_name?: string
      is_smart_meter?: string
    }
    'pages/smartyjbox/watermeterhe/water_log_list': {
      water_meter_id?: string
      waterName?: string
      use_num?: string
      time?: string
      device_no?: string
      beilv?: string
    }
    'pages/smartyjbox/watermeterhe/waterlist': CollectorsQuery
    'pages/smartyjbox/watermeterhe/waterlog': {
      water_meter_id?: string
      property_id?: string
      room_id?: string
      room_name?: string
      device_no?: string
    }
    'pages/smartyjbox/watermeterhe/watermeter': { property_id?: string; collector_id?: string }

    'pages/tenantbox/billbox/appwechat': { amount: string; payLogId: string }
    'pages/tenantbox/billbox/billdeta': { bill_id: string }
    'pages/tenantbox/billbox/billlist': LinkedQuery & {
      /** 2: only the bills still to be paid. */
      djiaflg?: string
    }
    'pages/tenantbox/billbox/paymentzd': {
      bill_id: string
      amount?: string
      /** 1: pays online, 2: declares an offline payment. */
      zhifulxflg?: string
    }
    'pages/tenantbox/contractbox/add_tzzhu': { contractId: string; lesseeId?: string }
    'pages/tenantbox/contractbox/contractdeta': { contract_id: string }
    'pages/tenantbox/contractbox/contractlist': LinkedQuery
    'pages/tenantbox/doorlockbox/add_lock': { room_id: string; full_room_name: string }
    'pages/tenantbox/doorlockbox/gateway_he/gateway_data': { gatewayData?: LockGatewayRecord }
    'pages/tenantbox/doorlockbox/gateway_he/gateway_list': { property_id?: string; property_name?: string }
    'pages/tenantbox/doorlockbox/icka_he/ickaadd': LockQuery & { device_id?: string }
    'pages/tenantbox/doorlockbox/icka_he/ickadata': LockQuery & { ickaData?: ShownCard }
    'pages/tenantbox/doorlockbox/icka_he/ickalist': LockQuery & { device_id?: string }
    'pages/tenantbox/doorlockbox/icka_he/ickaperiod': LockQuery & { ickaData?: ShownCard }
    'pages/tenantbox/doorlockbox/lock_data': { doorLockId: string }
    'pages/tenantbox/doorlockbox/lock_share': { shareflg?: ShareRecord }
    'pages/tenantbox/doorlockbox/locklist': { property_id?: string; property_name?: string }
    'pages/tenantbox/doorlockbox/pasmanag_he/addpaswd': LockQuery & { lock_name?: string }
    'pages/tenantbox/doorlockbox/pasmanag_he/paslist': LockQuery & { lock_name?: string }
    'pages/tenantbox/doorlockbox/pasmanag_he/paswddata': LockQuery & { paswodData?: ShownPasscode }
    'pages/tenantbox/doorlockbox/public_lock': { doorLockId: string; lock_name?: string }
    'pages/tenantbox/doorlockbox/set_he/basic_info': { doorLockId: string; is_private?: string }
    'pages/tenantbox/doorlockbox/set_he/index': LockQuery
    'pages/tenantbox/doorlockbox/set_he/lock_czlog': LockLogQuery
    'pages/tenantbox/doorlockbox/set_he/lock_gateway': LockGatewaysQuery
    'pages/tenantbox/doorlockbox/set_he/open_mode': { doorLockId: string }
    'pages/tenantbox/doorlockbox/set_he/upelectric': LockSettingQuery
    'pages/tenantbox/guardbox/qrcode_he/add_qrcode': { guardId: string }
    'pages/tenantbox/guardbox/qrcode_he/edit_qrcode': {
      qrcodeData?: VisitorQrCode
      gate?: EntranceGuardRecord
    }
    'pages/tenantbox/guardbox/qrcode_he/qrcodeimg': {
      qrcodeId: string
      qrcodeData?: VisitorQrCode
      gate?: EntranceGuardRecord
    }
    'pages/tenantbox/guardbox/qrcode_he/qrcodelist': { guardId: string; gate?: EntranceGuardRecord }
    'pages/tenantbox/repairsbox/repairslist': LinkedQuery
    'pages/tenantbox/repairsbox/repairslog': { repair_id: string }
    'pages/tenantbox/smartyjbox/electricitylog': {
      room_device_id: string
      device_name?: string
      room_name?: string
      device_no?: string
      device_status?: string
      is_smart_meter?: string
      dianoreshuiflg?: MeterType
    }
    'pages/tenantbox/smartyjbox/prepaymentlog': {
      device_name?: string
      full_room_name?: string
      room_device_id?: string
    }
    'pages/tenantbox/smartyjbox/prestoreyuc': {
      room_device_id?: string
      property_id?: string
      room_id?: string
      device_no?: string
    }
    'pages/tenantbox/smartyjbox/shebeilist': { room_name?: string; room_id?: string }
    'pages/tenantbox/yf_pres_he/chzh_yfdevic': {
      device_type?: MeterType
      device_id: string
      device_no?: string
    }
    'pages/tenantbox/yf_pres_he/index': { dhxuanz?: MeterType }
    'pages/tenantbox/yf_pres_he/yf_deviclog': {
      device_name?: string
      full_room_name?: string
      device_id: string
    }
    'pages/tenantbox/yf_pres_he/yfdevic_data': { device_id: string }
    'pages/tenantbox/zhinligene_he/devic_bind': { wgdata?: SmartGateway; gatewayId?: string }
    'pages/tenantbox/zhinligene_he/sbequipm_he/add_sbei': { gatewayId?: string; deviceData?: FoundDevice }
    'pages/tenantbox/zhinligene_he/sbequipm_he/edit_sbei': { deviceId: string; deviceName?: string }
    'pages/tenantbox/zhinligene_he/sbequipm_he/sbei_data': { deviceId: string }
    'pages/tenantbox/zhinligene_he/scenegl_he/add_scene': { gateway_id?: string }
    'pages/tenantbox/zhinligene_he/scenegl_he/edit_scene': { gateway_id?: string; sceneDetail?: SceneRecord }
    'pages/tenantbox/zhinligene_he/scenegl_he/index': { gateway_id?: string }
    'pages/tenantbox/zhinligene_he/scenegl_he/peidui_chj': { sceneId: string }
    'pages/tenantbox/zhinligene_he/scenegl_he/scene_data': { sceneId: string }
    'pages/tenantbox/zhinligene_he/scenegl_he/scene_sbei': { sceneId: string }
    'pages/tenantbox/zhinligene_he/timedgl_he/add_timed': { gateway_id?: string; dtimeData?: TimerRecord }
    'pages/tenantbox/zhinligene_he/timedgl_he/chj_list': { gateway_id?: string }
    'pages/tenantbox/zhinligene_he/timedgl_he/index': { gateway_id?: string }
    'pages/tenantbox/zhinligene_he/timedgl_he/sbei_list': { gateway_id?: string }
    'pages/tenantbox/zhinligene_he/waggate_he/add_waggate': { gatewayId?: string }
    'pages/tenantbox/zhinligene_he/waggate_he/waggate_data': { gatewayId: string }

    'pages/user/faqbox/faqdata': { id: string }
    'pages/user/faqbox/faqlist': { category_id: string; name?: string }
    'pages/user/guidebox/guidedata': { id: string }
    'pages/user/huifu_he/branch_list': { bank_code?: string }
    'pages/user/huifu_he/huifu_data': { huifuUserId: string }
    'pages/user/huifu_he/huifu_set_1': { huifuUserId?: string }
    'pages/user/huifu_he/huifu_set_2': { huifuUserId?: string }
    'pages/user/huifu_he/huifu_set_3': { huifuUserId?: string }
    'pages/user/jurisdictionhe/personneldetails': { user_id?: string }
    'pages/user/notice/agreementxy': {
      /** Which agreement, such as 2 for the privacy policy. */
      type: string
    }
    'pages/user/notice/newsdata': { id: string }
    'pages/user/notice/noticedata': { id: string }
    'pages/user/prepaymentbox/prepaymentlog': {
      device_name?: string
      full_room_name?: string
      room_device_id?: string
    }
    'pages/user/prepaymentbox/prestoretuif': {
      room_device_id?: string
      full_room_name?: string
      device_no?: string
      device_type?: MeterType
      balance?: string
    }
    'pages/user/prepaymentbox/prestoreyuc': {
      room_device_id?: string
      full_room_name?: string
      device_no?: string
      device_type?: MeterType
      balance?: string
    }
    'pages/user/repairsbox/repairslist': {
      /** The initial tab: a value of `repairStates`, by default 1. */
      repaiflg?: string
    }
    'pages/user/repairsbox/repairslog': { repair_id: string }

    'pages/yfprepaid_he/electric_he/add_elecmnt': { property_id?: string }
    'pages/yfprepaid_he/electric_he/eleqr_code': { eleMeterId: string; meter_name?: string; address?: string }
    'pages/yfprepaid_he/electric_he/yc_presto': { meterId: string; device_name?: string; device_no?: string }
    'pages/yfprepaid_he/electric_he/ycelec_log': {
      device_name?: string
      full_room_name?: string
      meterId: string
    }
    'pages/yfprepaid_he/index': { dhxuanz?: MeterType }
    'pages/yfprepaid_he/waterm_he/add_waterm': { property_id?: string }
    'pages/yfprepaid_he/waterm_he/watqr_code': { eleMeterId: string; meter_name?: string; address?: string }
    'pages/yfprepaid_he/waterm_he/ycsb_presto': { meterId: string; device_name?: string; device_no?: string }
    'pages/yfprepaid_he/waterm_he/ycsbelec_log': {
      device_name?: string
      full_room_name?: string
      meterId: string
    }
  }
}
