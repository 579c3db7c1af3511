import { choices } from '../call'

export const repairItems = choices(['水电维修', '管道疏通', '门窗门锁', '家电维修', '网络宽带', '其他'])
