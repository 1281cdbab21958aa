/** What the ball knows. Each fits into its small window. */
export const BALL_ANSWERS = [
  'Yes, and bring cake',
  'Ask me after a snack',
  'The squiggle is nodding',
  'Write it down first',
  'All my bubbles say yes',
  'No. Nice try, though',
  'Yes. Wear the good socks',
  'Tick one thing off first',
  'Yes, and tell the dog',
  'Give the ball a minute',
  'Yes, twice if you like',
  'This needs a list',
  'The ball says no, sorry',
  'Yes. Act surprised',
  'Sleep on it. I will too',
  'Ask again, but slower',
] as const;
