import { DAY_NAME } from '@/model/time/dayWords';

const CANCELLED = '(?:cancell?ed|called off)';
/** ' 7pm', ' at', ' for Friday' */
const WHEN = `\\s(?:for\\s)?(?:\\d|(?:at|on|this|next|${DAY_NAME})\\b)`;
const ONE_PART = '[^,;–—]*$';

const CANCELLED_RES = [
  // 'Cancelled: physio 10am'
  new RegExp(`^${CANCELLED}:${ONE_PART}`, 'i'),
  // 'Gym 7pm (cancelled)', 'Gym cancelled Friday 7pm', but not 'Refund the cancelled train 3pm'
  new RegExp(`\\b${CANCELLED}(?=[^\\p{L}]*$|${WHEN})`, 'iu'),
  // 'No choir tonight 7pm'. But 'No hot water - call Jo 7pm' and 'No answer, try again at 7' are tasks, which must ring.
  new RegExp(
    `^(?:no|${CANCELLED})(?!\\s(?:later|earlier|more)\\b)(?:\\s\\p{L}+){1,2}${WHEN}${ONE_PART}`,
    'iu',
  ),
  // 'Nothing to eat or drink after midnight'
  /^nothing to (?:eat|drink)(?: or \p{L}+)? (?:after|before|from|until)\b/iu,
];

/** Whether a line says that something won't happen. */
export const isCancelled = (text: string): boolean =>
  CANCELLED_RES.some((pattern) => pattern.test(text));
