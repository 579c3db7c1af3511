import { containsKeyword, matches, pageOf, refuse, without, type Call, type Handlers } from '../../call'
import { now } from '../../dates'
import { FILES_PATH } from '../../files'
import { money } from '../../money'
import { byPeriod, incomeFigures, incomeOf, type Period } from '../../sites/income'
import { deleteRows, inLot, newestPage, ownRow, readPlate, readTexts, updateRow } from '../lots'
import type { Stay } from '../records'

const ownStay = (call: Call) => ownRow(call, call.world.stays, '记录')

const incomeEntries = (stays: Stay[]) =>
  stays
    .flatMap(({ payments }) => payments)
    .filter(({ status }) => status === '1')
    .map(({ pay_time, amount }) => ({ time: pay_time, amount }))

const statusOf = (stay: Stay) => (stay.output_time ? 2 : 1)

function durationOf({ enter_time, output_time }: Stay) {
  const minutes = Math.max(
    0,
    Math.floor((Date.parse(output_time || now()) - Date.parse(enter_time)) / 60_000),
  )
  return `${minutes >= 60 ? `${Math.floor(minutes / 60)}小时` : ''}${minutes % 60}分钟`
}

function stayRow(stay: Stay) {
  const entries = incomeEntries([stay])
  const picture = `${FILES_PATH}car-at-gate-${stay.id % 4}.svg`
  return {
    ...without(stay, 'parking_id', 'payments'),
    status: statusOf(stay),
    format_parking_time: durationOf(stay),
    pay_status: entries.length ? '1' : '2',
    pay_money: incomeOf(entries),
    pay_time: entries.at(-1)?.time ?? '',
    enter_picture: picture,
    output_picture: stay.output_time && picture,
  }
}

export const stays: Handlers<'parkingc'> = {
  recordList(call) {
    const { data } = call
    const found = inLot(call, call.world.stays).filter(
      (stay) =>
        matches(data.status, statusOf(stay)) &&
        matches(data.output_type, stay.output_type) &&
        containsKeyword(stay.plate_number, data.plate_number) &&
        containsKeyword(stay.enter_time, data.enter_time),
    )
    return newestPage(
      call,
      found.sort((one, other) => one.enter_time.localeCompare(other.enter_time)),
      stayRow,
    )
  },

  recordDetail: (call) => stayRow(ownStay(call)),

  recordUpdate(call) {
    const stay = ownStay(call)
    const form = readTexts(call.data, {
      vehicle_type: '车辆类型',
      enter_time: '进场时间',
      output_time: stay.output_time && '出场时间',
      remark: '',
    })
    if (form.output_time && form.output_time < form.enter_time) refuse('出场时间不能早于进场时间')
    // An exit that is entered here, instead of being recorded at the gate, counts as opened by hand.
    const output_type = stay.output_type || (form.output_time && '2')
    return updateRow(stay, { ...form, plate_number: readPlate(call.data), output_type })
  },

  recordDelete: (call) => deleteRows(call.world.stays, ownStay(call)),

  recordPayLog: (call) =>
    ownStay(call).payments.map(({ amount, ...payment }) => ({
      ...payment,
      order_amount: money(amount),
      remark: '',
    })),
}

const periodList = (period: Period) => (call: Call) => {
  const all = inLot(call, call.world.stays)
  const events = [
    ...all.map((stay) => ({ kind: 'entry', time: stay.enter_time, amount: 0 })),
    ...all
      .filter((stay) => stay.output_time)
      .map((stay) => ({ kind: 'exit', time: stay.output_time, amount: 0 })),
    ...incomeEntries(all).map((entry) => ({ kind: 'payment', ...entry })),
  ]
  const rows = byPeriod(events, period, ({ time }) => time).map(([name, inPeriod]) => ({
    [period]: name,
    entry_num: inPeriod.filter(({ kind }) => kind === 'entry').length,
    output_num: inPeriod.filter(({ kind }) => kind === 'exit').length,
    income: incomeOf(inPeriod),
  }))
  return pageOf(rows, call.data)
}

export const finance: Handlers<'parkingc'> = {
  finadDataStatistics: (call) => incomeFigures(incomeEntries(inLot(call, call.world.stays))),
  financeTcayList: periodList('day'),
  financeTconthList: periodList('month'),
  financeTcearList: periodList('year'),
}
