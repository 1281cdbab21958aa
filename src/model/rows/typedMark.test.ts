import { expect, it } from 'vitest';
import type { ListKind, ListSegment } from '@/model/records';
import { frozen } from '@/testing/notes';
import { takeTypedMark } from './typedMark';

const aList = (type: ListKind, text: string): ListSegment =>
  frozen({
    id: 'list',
    type,
    items: [
      { id: 'a', text: 'milk' },
      { id: 'b', text },
    ],
  });

it.each<[string, ListKind, string, string, Partial<ListSegment>]>([
  ['-', 'bullets', '- ', '', { type: 'bullets' }],
  ['2.', 'numbered', '2. ', '', { type: 'numbered' }],
  ['-bread', 'checklist', '- bread', 'bread', { type: 'checklist' }],
  ['[x]', 'bullets', '[x] ', '', { type: 'checklist' }],
])('removes the typed marker %j in %s', (before, kind, typed, text, list) => {
  const taken = takeTypedMark(aList(kind, before), 'b', typed);
  expect(taken).toMatchObject({ ...list, items: [{ text: 'milk' }, { text }] });
  expect(taken?.items[1]?.done ?? false).toBe(typed.includes('x'));
});

it.each<[string, ListKind, string]>([
  ['12.', 'numbered', '12. '],
  ['1.', 'checklist', '1. '],
  ['oat -', 'bullets', 'oat - '],
  ['- ', 'bullets', '- b'],
  ['', 'bullets', ' '],
])('leaves %j in %s', (before, kind, typed) => {
  expect(takeTypedMark(aList(kind, before), 'b', typed)).toBeNull();
});
