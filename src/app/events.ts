import type { PickedTemplate } from '@/features/properties/roomForm'

/** What pages tell one another. Where names differ by a number only, each has its own listeners. */
declare module '../framework/events' {
  interface Events {
    mutationFailed: void // a change was refused, or its answer was lost

    // Properties and rooms
    AddonProperty_1: void // a property was added
    propertyIn: void // a property was edited
    deLproperty_jt: void // a property was deleted
    propertyIn_2_1: void // one or more rooms were added
    propertyIn_2_2: void // many rooms were added at once: for the home tab
    propertyIn_2_4: void // many rooms were added at once: for the choice of a property
    editing_room_bj: void // a room was edited
    fanjiandle_jt: void // a room was deleted
    addrotempl: void // a room template was added or edited
    xuanzemba: PickedTemplate // a room template was picked for new rooms
    addeditengy_jt: void // a property's defaults for bills and energy were saved

    // Leases
    addContractInfo_j_1: void // a contract was entered: for the property
    addContractInfo_j_2: void // a contract was entered: for the tab of properties
    addContractInfo_j_3: void // a contract was entered: for the room and the list of contracts
    addContractInfo_j_4: void // a contract was entered: for the list of rooms
    addContractInfo_b: void // a contract was edited
    contractReview_sh_1: void // a contract was approved: for contracts and their bills
    contractReview_sh_2: void // a contract was approved: for the room and the list of rooms
    contractReview_xz_1: void // a contract was renewed: for contracts
    contractReview_xz_2: void // a contract was renewed: for the room and the list of rooms
    contractDelete_sc_1: void // a contract was deleted: for the lists of contracts
    contractDelete_sc_2: void // a contract was deleted: for the list of rooms
    contractDelete_sc_3: void // a contract was deleted: for the room
    throwALeasenjs_tzb_1: void // a lease was ended: for the lists of contracts
    throwALeasenjs_tzb_2: void // a lease was ended: for the contract and its bills
    throwALeasenjs_tzb_3: void // a lease was ended: for the list of rooms
    throwALeasenjs_tzb_4: void // a lease was ended: for the room
    addtzzhuhu_j: void // the landlord added or edited somebody who lives there
    addzhuhudhuhu_j: void // the resident added or edited somebody who lives there
    addhtmb: void // a bill template was added or edited
    hetongmba_1_2: void // a bill template was picked for a new contract
    shnehe_jt: void // the enterprise's verification was loaded again and may have changed

    // Bills
    addContractInfo_jzd: void // a bill was added
    contractDelete_bjzd_1: void // a bill was edited: for the open bills of all properties
    contractDelete_bjzd_2: void // a bill was edited: for its form
    contractDelete_bjzd_3: void // a bill was edited: for the bills of a property
    contractDelete_bjzd_4: void // a bill was edited: for the bill
    contractDelete_bjzd_5: void // a bill was edited: for the bills of a contract
    contractDelete_zfzd_1: void // a bill was voided or deleted: for the open bills of all properties
    contractDelete_zfzd_2: void // a bill was voided or deleted: for the bills of a property
    contractDelete_zfzd_3: void // a bill was voided or deleted: for the bill
    contractDelete_zfzd_4: void // a bill was voided or deleted: for the bills of a contract
    contractDelete_yq_1: void // a bill was reviewed, postponed or returned, or a reminder was sent: for the open bills of all properties
    contractDelete_yq_2: void // a bill was reviewed, postponed or returned, or a reminder was sent: for the bills of a property
    contractDelete_yq_3: void // a bill was reviewed, postponed or returned, or a reminder was sent: for the bills of a contract
    contractDelete_ksj_1: void // a receipt was issued: for the open bills of all properties
    contractDelete_ksj_2: void // a receipt was issued: for the bills of a property
    contractDelete_ksj_3: void // a receipt was issued: for the lists of contracts
    contractDelete_ksj_4: void // a receipt was issued: for the bills of a contract
    contractDelete_kfp_1: void // an invoice was issued: for the open bills of all properties
    contractDelete_kfp_2: void // an invoice was issued: for the bills of a property
    contractDelete_kfp_3: void // an invoice was issued: for the bills of a contract
    contractDelete_qrsk_1: void // a payment was confirmed: for the open bills of all properties
    contractDelete_qrsk_2: void // a payment was confirmed: for the bill
    contractDelete_qrsk_3: void // a payment was confirmed: for the bills of a property
    contractDelete_qrsk_4: void // a payment was confirmed: for the bills of a contract
    tenBillPay_qrzf: void // the resident paid a bill

    // Charge schemes
    djiaaddjj_jt: void // an electricity scheme was edited, or added from its list
    lrhtdjddjj_jt: void // an electricity scheme was added from a new contract
    bjhtdjddjj_jt: void // an electricity scheme was added from an edited contract
    htmbdjddjj_jt: void // an electricity scheme was added from a new bill template
    bjmbdjddjj_jt: void // an electricity scheme was added from an edited bill template
    bjddjj_jt_5: void // an electricity scheme was added from the prepaid meters
    shuihiaaddjj_jt: void // a water scheme was edited, or added from its list or the prepaid meters
    lrhtshuiaddjj_jt: void // a water scheme was added from a new contract
    bjhtshuiaddjj_jt: void // a water scheme was added from an edited contract
    htmbshuiaddjj_jt: void // a water scheme was added from a new bill template
    bjmbshuiaddjj_jt: void // a water scheme was added from an edited bill template

    // Meters
    adddianb_jt: void // electric meters were added
    shuibbjcocjqdb_jt: void // an electric meter was edited or read, or became a shared meter
    huanbdianInfo_j: void // an electric meter's state, charge type or room has changed
    delldianInfo_j: void // an electric meter was deleted
    addshuibia_jt: void // water meters were added
    shuibbjcocjq_jt: void // a water meter was edited or read, or became a shared meter
    huanbshuiInfo_j: void // a water meter's state, charge type or room has changed
    dellshuibInfo_j: void // a water meter was deleted
    addcocjqdb_jt: void // a collector of electric meters was added or edited
    addcocjq_jt: void // a collector of water meters was added or edited
    throwALeasenjs_bddb: void // a meter was bound to a room
    schemefanan_jt: void // the price scheme of a public meter was edited

    // Prepaid meters and balances
    addyufdbb_jt: void // a prepaid electric meter was added
    yffourgycun_jt: void // the landlord changed the balance of a prepaid electric meter
    addshuibycu_jt: void // a prepaid water meter was added
    yffoshuibcun_jt: void // the landlord changed the balance of a prepaid water meter
    sbyhyccun_yf_1: void // the resident put money onto a prepaid electric meter
    sbyhyccun_yf_2: void // the resident put money onto a prepaid water meter
    addCoyucun_j: void // the landlord changed the balance of a room's meter
    addCoyucun_zkj: void // the resident switched a meter of the room, or put money onto it

    // Door locks. The events of the residents' pages begin with "zke".
    bindlock_jt: void // a lock was bound to a room
    lockshezhPublic_j: void // a lock became a shared lock, or no longer is one
    lockcaozuo_j: void // a lock's name or battery level has changed
    lockgetpassd_j: void // a passcode was issued, edited or deleted
    lockgetick_j: void // a card was edited or deleted
    lockchakai_j: void // a lock's passage mode has changed
    locksetshz_j: void // a lock's settings have changed
    lockdongjie_j: void // a lock was frozen or released
    addgateway_j: void // a gateway was edited or deleted
    zkeaddLock_j: void // never emitted yet: locks are added outside the app
    zkelockcaozuo_j: void // a lock's name or battery level has changed
    zkelockgetpassd_j: void // a passcode was issued, edited or deleted
    zkelockgetick_j: void // a card was edited or deleted
    zkelockchakai_j: void // a lock's passage mode has changed
    zkelocksetshz_j: void // a lock's settings have changed
    zkelockdongjie_j: void // a lock was frozen or released
    zkeaddgateway_j: void // a gateway was edited or deleted

    // Gates
    addguard_j: void // a gate was added, edited or deleted
    guardxiugpezhi_j: void // a gate's configuration was saved
    addguarduser_j: void // a gate's person was added, edited or deleted
    addguardqrcode_j: void // a landlord's code for visitors has changed
    addguqrcodetena_j: void // a resident's code for visitors has changed

    // The resident's smart home
    addshebeei_jt: void // a device was added
    editshebeei_jt: void // a device was edited
    deleshebeii_jt: void // a device was deleted
    addwguaan_jt: void // a gateway was added
    editupwguaan_jt: void // a gateway was edited
    delewguaan_jt: void // a gateway was deleted
    addchjing_jt: void // a scene was added
    editchjing_jt: void // a scene was edited
    delechanjing_jt: void // a scene was deleted
    addchjsbe_jt: void // a scene's devices have changed
    adddinshq_j: void // a timer was added, edited or deleted

    // Parking lots
    addparkim_j: void // a lot was added
    ediparkim_j: void // a lot was edited
    deletparkim_j: void // a lot was deleted
    addchanetd_j: void // a lane was added
    edichannbj_j: void // a lane was edited
    deleaisletd_j: void // a lane was deleted
    addcameraxj_j: void // a camera was added
    edicameraxj_j: void // a camera was edited
    delcameraxj_j: void // a camera was deleted
    addcheweizu_j: void // a space group was added: for the list
    addcheweizu_j_1: void // a space group was added: for the form of a car
    edichewez_j: void // a space group was edited: for the list
    edichewez_j_1: void // a space group was edited: for the form of a car
    delecheweiz_j: void // a space group was deleted: for the list
    delecheweiz_j_1: void // a space group was deleted: for the form of a car
    addguidchl_jt: void // a fixed car was added
    edigudincl_j: void // a fixed car was edited
    delegudincl_j: void // a fixed car was deleted
    addyuezuche_jt: void // a monthly car was added
    bianjiyuezuche_jt: void // a monthly car was edited
    deleyuezuche_jt: void // a monthly car was deleted
    addblack_jt: void // a car was put on the blacklist
    chlrchzuche_jt: void // a car was let in by hand
    recordEditt_jt: void // an entry record was edited
    delerecord_j: void // an entry record was deleted
    addcouponyhq_j: void // a coupon was added
    edicouponyhq_j: void // a coupon was edited
    delcouponyhq_j: void // a coupon was deleted
    addbuycopgm_j: void // a merchant bought coupons
    addbusinesssj_j: void // a merchant was added
    edibusinesssj_j: void // a merchant was edited
    delbusinesssj_j: void // a merchant was deleted
    addstaffglysjzh_j: void // a merchant account was added
    edistaffglysjzh_j: void // a merchant account was edited
    delstaffglysjzh_j: void // a merchant account was deleted

    // Charging stations
    chdzhuan_j: void // a station was added or transferred
    editchdzh_j: void // a station was edited
    deletchdzh_j: void // a station was deleted
    shoufgze_j: void // a fee rule was added or deleted
    shoueditfgze_j: void // a fee rule was edited
    addchdzhqrcode_j: void // a QR code was added, edited or deleted
    faultguzh_j: void // a fault was handled

    // The user and the platform
    realname_rz: void // the user has submitted their identity for verification
    addhuifpp_jt: void // a payee account was opened or changed
    assignSta_jt: void // a staff member's rights were assigned
    ommitRepair_jt: void // a repair was requested
    serviceFeePaid: void // a service fee was paid
    good_paid: void // an order was paid, cancelled, received or deleted
    update: void // a shipping address was added or edited
  }
}
