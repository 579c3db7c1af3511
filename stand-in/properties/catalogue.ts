/*
 * Holds the fixed option lists that property and room forms offer and are checked against.
 */
import { choices } from '../call'

export const propertyTypes = choices(['公寓', '住宅小区', '民宿小院', '写字楼', '商铺', '厂房'])

export const directions = choices(['南', '北', '东', '西', '东南', '西南', '东北', '西北', '南北通透'])

/**
 * Ids are positions counted from 1, so 床 is 1 and 独立卫浴 is 12. Inserting or reordering entries
 * would change what stored `facilities_id` values refer to.
 */
export const facilities = [
  ['床', 'bed'],
  ['衣柜', 'wardrobe'],
  ['书桌', 'desk'],
  ['沙发', 'sofa'],
  ['空调', 'aircon'],
  ['洗衣机', 'washer'],
  ['冰箱', 'fridge'],
  ['热水器', 'heater'],
  ['电视', 'tv'],
  ['宽带', 'wifi'],
  ['燃气灶', 'stove'],
  ['独立卫浴', 'shower'],
].map(([name = '', icon], index) => ({ id: index + 1, name, picture: `/api/files/facility-${icon}.svg` }))
