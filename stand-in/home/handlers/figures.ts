import { ownProperty } from '../../access'
import { pageOf, type Handlers } from '../../call'
import { pastDays } from '../../meters/meters'
import { search } from '../search'
import {
  billFigures,
  contractFigures,
  dayOfUse,
  homeFigures,
  monthsOfYear,
  propertyFigures,
  roomFigures,
} from '../statistics'

export const figures: Handlers<'property'> = {
  statisticsHome: homeFigures,
  detailedStatistics: (call) => propertyFigures(call.world, ownProperty(call)),
  roomStatistics: (call) => roomFigures(call.world, ownProperty(call)),
  contractStatistics: (call) => contractFigures(call.world, ownProperty(call)),
  billStatistics: (call) => billFigures(call.world, ownProperty(call)),
  billMonthCountList: (call) =>
    monthsOfYear(call.world, ownProperty(call, call.data.property_id), String(call.data.year)),
  nhdayCountList(call) {
    const used = ownProperty(call)
    return pageOf(pastDays(call.data.day ?? ''), call.data, (day) => dayOfUse(call.world, used, day))
  },
  globalSearch: search,
}
