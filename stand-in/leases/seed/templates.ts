/*
 * Fills each property with two bill templates. Both start from the common defaults and override
 * what differs. Charge schemes are found by name, so they must exist before this seed runs.
 */
import { addDays, today } from '../../dates'
import { add, type World } from '../../world'
import { templateDefaults } from '../contracts'
import type { TemplateTerms } from '../records'

/** Two bill templates for each property: rent by the month, and rent by area. */
export function addBillTemplates(world: World) {
  for (const { id: property_id } of world.properties) {
    // Searches within this property only, as names may repeat in others. A scheme that is not
    // found gives an empty text, which the id fields allow.
    const scheme = (name: string) =>
      world.chargeSchemes.find((one) => one.property_id === property_id && one.scheme_name === name)?.id ?? ''
    // Later spreads win: `terms` may replace the defaults and the fine, but not the property, name
    // or time.
    const addTemplate = (template_name: string, daysAgo: number, terms: Partial<TemplateTerms>) =>
      add(world, world.billTemplates, {
        ...templateDefaults,
        water_charge_scheme_id: scheme('公寓水价'),
        overdue_fine: '0.05',
        ...terms,
        property_id,
        template_name,
        add_time: `${addDays(today(), -daysAgo)} 09:30:00`,
      })
    // The rent is 65 × 48 = 3120, and the deposit is twice that. The older template is added first
    // because the template list reverses the stored order.
    addTemplate('商铺季付', 120, {
      pay_method_f: 3,
      pay_method_y: 2,
      rent_calc_type: '2',
      centiare_price: '65',
      centiare: '48',
      room_rent: '3120.00',
      room_deposit: '6240.00',
      electricity_charge_scheme_id: scheme('商铺分时电价'),
      increase_year: '2',
      increase_rate: '5',
    })
    addTemplate('单间月付', 45, {
      bill_generate_day: 5,
      bill_payment_day: 7,
      pay_method_f: 1,
      pay_method_y: 1,
      room_rent: '1500.00',
      room_deposit: '1500.00',
      electricity_charge_scheme_id: scheme('公寓电价'),
      other_fee: [{ fee_name: '宽带费', fee_amount: '30.00' }],
      remark: '退租请提前三十天告知。',
    })
  }
}
