/** How long a review or a signature takes, in milliseconds: long enough to see the wait. */
export const REVIEW_DURATION = 8000

export const ReviewStatus = { inReview: 1, passed: 2, refused: 3 } as const

/**
 * After `duration`, the last digit of the submitted number decides: 1 stays in review, 3 is refused, any other passes.
 */
export function reviewStatus(number: string, submittedAt: number, duration = REVIEW_DURATION) {
  if (number.endsWith('1') || Date.now() - submittedAt < duration) return ReviewStatus.inReview
  return number.endsWith('3') ? ReviewStatus.refused : ReviewStatus.passed
}
