/** The meanings that have a colour of their own (see theme.css). */
export type Tone = 'brand' | 'due' | 'overdue' | 'paid' | 'offline'
