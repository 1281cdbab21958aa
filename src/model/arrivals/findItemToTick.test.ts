import { expect, it } from 'vitest';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { findItemToTick } from './findItemToTick';

const TODAY = '2026-03-02';
const find = (items: readonly string[], text: string) =>
  findItemToTick(noteData([aNote('a', { segments: [aChecklist('l', items)] })]), TODAY, text)?.text;

it.each([
  [['Oat milk', '**Milk**'], 'the milk', '**Milk**'],
  [['Oat milk'], 'milk', 'Oat milk'],
  [['✓ Milk', 'Bread'], 'milk', undefined],
  [['buy eggs and bread'], 'bread eggs', 'buy eggs and bread'],
  [['call the bank about a new card'], 'new bread', undefined],
  [['Mum’s present'], "mum's present!", 'Mum’s present'],
  [['Молоко'], 'молоко', 'Молоко'],
  [['', 'The'], 'the', undefined],
])('among %j, "%s" means %s', (items, text, found) => {
  expect(find(items, text)).toBe(found);
});

it('looks from the top of the day down, and then in the other notes', () => {
  const list = (id: string, dayKey: string) =>
    aNote(id, { dayKey, segments: [aChecklist(id, ['Milk'])] });
  const data = noteData([list('pinned', '2026-01-01'), list('top', TODAY), list('below', TODAY)]);
  const found = (dayKey: string, more: readonly string[]) =>
    findItemToTick(data, dayKey, 'milk', more)?.blockId;
  expect(found(TODAY, ['pinned'])).toBe('top');
  expect(found('2026-03-03', ['toString', 'pinned'])).toBe('pinned');
  expect(found('constructor', [])).toBeUndefined();
});
