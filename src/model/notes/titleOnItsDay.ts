import { TOMORROW } from '@/model/time/dayWords';

const TOMORROW_RE = new RegExp(`\\b(?:${TOMORROW.join('|')})(?=['’]s\\s|:?\\s*$)`, 'i');

/**
 * The title that a note gets when it moves to the day which its title calls "tomorrow". Otherwise an exam of today
 * would stand under "Tomorrow".
 *
 *     titleOnItsDay('Packing for tomorrow') // 'Packing for today'
 */
export const titleOnItsDay = (title: string): string =>
  title.replace(TOMORROW_RE, (word) => writtenAs(word, 'today'));

function writtenAs(typed: string, word: string): string {
  if (typed === typed.toUpperCase()) return word.toUpperCase();
  return /^\p{Lu}/u.test(typed) ? word.charAt(0).toUpperCase() + word.slice(1) : word;
}

const DAY_TO_COME_RE = new RegExp(
  `\\b(?:(?:the\\s)?day\\safter\\s)?(?:${TOMORROW.join('|')})\\b(?:\\s(morning|afternoon|evening|night)\\b)?`,
  'gi',
);

/**
 * What a list item says on the day that it calls "tomorrow".
 *
 *     textOnItsDay('Collect the cake tomorrow 9am') // 'Collect the cake today 9am'
 */
export const textOnItsDay = (text: string): string =>
  text.replace(DAY_TO_COME_RE, (words, part?: string) => {
    if (!part) return writtenAs(words, 'today');
    return writtenAs(words, /night/i.test(part) ? 'tonight' : `this ${part.toLowerCase()}`);
  });
