import type { Figure, Maybe } from '@/values/answer'

/** A landlord's figures over all properties. */
export interface HomeStatistics {
  property_num?: Figure
  room_num?: Figure
  room_rent_num?: Figure
  room_vacancy_num?: Figure
  room_vacancy_rate?: Figure
  bill?: Maybe<{ pending_received_amount?: Figure; overdue_amount?: Figure }>
  contract?: Maybe<{ pending?: Figure; month_end?: Figure }>
}
