/** What a user has written to the service, with its reply. */
export interface FeedbackRecord {
  id: number
  feedback_type_msg: string
  /** "1" waiting, "2" handled. */
  status: string | number
  desc: string
  picture: string[]
  reply_content: string
  handling_time: string
}
