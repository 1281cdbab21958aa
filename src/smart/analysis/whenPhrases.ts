import { findDates } from '@/model/foundDates';
import { findTimes } from '@/model/foundTimes';

export const startsWithTime = (text: string) => findTimes(text)[0]?.start === 0;
export const holdsTime = (text: string) => findTimes(text).length > 0;

/** A text that is nothing but a day, a time or both: 'Friday at 3pm'. */
export function isOnlyWhen(text: string): boolean {
  const found = [...findTimes(text), ...findDates(text)].sort((a, b) => a.start - b.start);
  if (found.length === 0) return false;
  let rest = '';
  let end = 0;
  for (const phrase of found) {
    rest += text.slice(end, phrase.start);
    end = Math.max(end, phrase.end);
  }
  return /^(?:[\s,.–—-]|\b(?:at|on|from|to|until|till)\b)*$/i.test(rest + text.slice(end));
}
