import { placeAfterDay } from '@/model/notes/deleteDay';
import type { Block } from '@/model/records';
import { titleOf } from './daySummary';

/** What the user has to know before a day with these notes is deleted. */
export function deleteDayQuestion(notes: readonly Block[]): string {
  const count = (place: 'saved' | 'today') =>
    notes.filter((note) => placeAfterDay(note) === place).length;
  const staying = [
    stays(count('saved'), 'saved', 'in Saved'),
    stays(count('today'), 'pinned', 'on Today'),
  ].filter(Boolean);
  const shared = notes.filter((note) => note.shared && !placeAfterDay(note)).map(titleOf);
  const sentences =
    staying.length > 0
      ? ['This deletes the whole day.', ...staying, othersKeep(shared)]
      : ['This deletes every note on this day.', othersKeep(shared), 'This can’t be undone.'];
  return sentences.filter(Boolean).join(' ');
}

function stays(count: number, kind: string, place: string): string {
  if (count === 0) return '';
  return count === 1
    ? `Its ${kind} note stays ${place}.`
    : `Its ${count} ${kind} notes stay ${place}.`;
}

/** “Trip” and “Packing” stay with the people you share them with. */
function othersKeep(titles: readonly string[]): string {
  const names = titles.map((title) => `“${title}”`);
  const last = names.pop();
  if (!last) return '';
  return names.length === 0
    ? `${last} stays with the people you share it with.`
    : `${names.join(', ')} and ${last} stay with the people you share them with.`;
}
