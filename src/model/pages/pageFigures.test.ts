import { expect, it } from 'vitest';
import type { Block } from '@/model/records';
import { formatDayMonth } from '@/model/time/formatDay';
import { inTimeZones } from '@/testing/inTimeZones';
import { aNote, aPage, noteData } from '@/testing/notes';
import { editedText, pageSnippet, pageStats } from './pageFigures';

const text = (content: string): Pick<Block, 'segments'> => ({
  segments: [{ id: 's', type: 'text', text: content }],
});
const pageWith = (...notes: Partial<Block>[]) =>
  noteData(
    notes.map((fields, index) => aNote(`note${index}`, { pageId: 'page', ...fields })),
    [aPage('page')],
  );

it.each([
  [0, 0],
  [1, 1],
  [299, 1],
  [300, 2],
])('%i words take %i minutes to read', (words, minutes) => {
  expect(pageStats(pageWith(text('word '.repeat(words))), 'page')).toEqual({ words, minutes });
});

it('counts words in any script, and no symbols', () => {
  const data = noteData(
    [
      aNote('note', {
        pageId: 'page',
        title: '**Día** uno',
        ...text('well-known | 3 > 2\n— 散歩'),
      }),
    ],
    [aPage('page', { title: 'Trip', subtitle: '& more' })],
  );
  expect(pageStats(data, 'page').words).toBe(9);
  expect(pageStats(data, 'toString')).toEqual({ words: 0, minutes: 0 });
});

it.each<[string, Partial<Block>[]]>([
  ['Packing: Tent · Stove', [{}, { title: ' Packing ', ...text('**Tent**  \n\n Stove\n') }]],
  ['Gast_2024 · x==1', [text('Gast_2024\nx==1')]],
  ['Tent', [text('Tent'), { title: 'Later' }]],
  ['Only a title', [{ title: 'Only a title' }, text('Tent')]],
  ['', [{}]],
])('shows %j of a page', (snippet, notes) => {
  expect(pageSnippet(pageWith(...notes), 'page')).toBe(snippet);
});

it('shows no figures of a locked page', () => {
  const notes = [aNote('note', { pageId: 'page', ...text('Tent') })];
  expect(pageSnippet(noteData(notes, [aPage('page', { locked: true })]), 'page')).toBe('Locked');
});

inTimeZones(() => {
  it('shows the time of the last edit if it was today, and else its day', () => {
    const now = new Date(2026, 2, 29, 0, 10);
    const told = (...moment: [day: number, hours: number, minutes: number]) =>
      editedText(new Date(2026, 2, ...moment).getTime(), now);
    expect(told(29, 0, 5)).toBe('Edited 12:05 AM');
    expect(told(28, 23, 55)).toBe('Edited yesterday');
    expect(told(27, 23, 55)).toBe(`Edited ${formatDayMonth('2026-03-27')}`);
    expect(editedText(new Date(2025, 11, 31).getTime(), now)).toMatch(/2025/);
  });
});
