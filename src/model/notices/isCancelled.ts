import { DAY_NAME } from '@/model/time/dayWords';

const CANCELLED = '(?:cancell?ed|called off)';
/** 'Cancelled: physio 10am', 'No choir tonight 7pm', 'Nothing to eat after midnight', but not 'No later than 5pm: the form' */
const NOTHING_RE = new RegExp(
  `^(?:${CANCELLED}[:.]?|no(?!\\s(?:later|earlier)\\b)|nothing)\\s\\p{L}(?:[^,;:–—]|:\\d)*$`,
  'iu',
);
/** 'Gym 7pm (cancelled)', 'Gym cancelled Friday 7pm', but not 'Refund the cancelled train 3pm' */
const CANCELLED_RE = new RegExp(
  `\\b${CANCELLED}(?=[^\\p{L}]*$|\\s(?:\\d|(?:at|for|on|this|next|${DAY_NAME})\\b))`,
  'iu',
);

/** Whether a line says that something won't happen. */
export const isCancelled = (text: string): boolean =>
  NOTHING_RE.test(text) || CANCELLED_RE.test(text);
