import { ownProperty } from '../../access'
import { pageOf, type Handlers } from '../../call'
import { pastDays } from '../../meters/meters'
import { search } from '../search'
import {
  billFigures,
  contractFigures,
  dayUsage,
  homeFigures,
  monthlyIncome,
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
    monthlyIncome(call.world, ownProperty(call, call.data.property_id), String(call.data.year)),
  nhdayCountList(call) {
    const property = ownProperty(call)
    return pageOf(pastDays(call.data.day ?? ''), call.data, (day) => dayUsage(call.world, property, day))
  },
  globalSearch: search,
}
