import { TOMORROW } from '@/model/time/dayWords';

const TOMORROW_RE = new RegExp(`\\b(?:${TOMORROW.join('|')})(?=['’]s\\s|:?\\s*$)`, 'i');

/**
 * The title that a note gets when it moves to the day which its title calls "tomorrow". Otherwise an exam of today
 * would stand under "Tomorrow".
 *
 *     titleOnItsDay('Packing for tomorrow') // 'Packing for today'
 */
export const titleOnItsDay = (title: string): string =>
  title.replace(TOMORROW_RE, (word) => {
    if (word === word.toUpperCase()) return 'TODAY';
    return word.startsWith('T') ? 'Today' : 'today';
  });
