import { expect, it } from 'vitest';
import type { ListKind } from '@/model/records';
import { frozen } from '@/testing/notes';
import { readTypedItem, settleTypedItem } from './typedItem';

it.each<[string, ListKind, number, string, boolean?]>([
  ['- bread', 'bullets', 2, 'bread'],
  ['-bread', 'checklist', 2, 'bread'],
  ['* call *now*', 'bullets', 2, 'call *now*'],
  ['[x] milk', 'checklist', 1, 'milk', true],
  ['- [ ] milk', 'checklist', 1, 'milk', false],
  ['2. vacuum', 'numbered', 2, 'vacuum'],
  ['1. vacuum', 'numbered', 2, 'vacuum'],
  ['b) vacuum', 'numbered', 2, 'vacuum'],
  [' - ', 'bullets', 2, ''],
  ['2.', 'numbered', 2, ''],
  // These markers belong to the text.
  ...(
    [
      ['12. März Zahnarzt', 'numbered'],
      ['1. Mai: Miete', 'checklist'],
      ['-5 °C', 'bullets'],
      ['✅ paid', 'checklist'],
      ['→ home', 'bullets'],
      ['-> home', 'bullets'],
      ['**Bold** move', 'bullets'],
      ['milk ', 'bullets'],
    ] as const
  ).map(([text, kind]): [string, ListKind, number, string] => [text, kind, 2, text]),
])('reads the row %j of a %s list', (typed, kind, place, text, done) => {
  expect(readTypedItem(typed, kind, place)).toEqual(done === undefined ? { text } : { text, done });
});

it('removes the typed marker of a row, and converts the list if that was a checkbox', () => {
  const list = frozen({
    id: 'list',
    type: 'bullets',
    items: [
      { id: 'a', text: 'milk' },
      { id: 'b', text: '- bread' },
      { id: 'c', text: '[x] eggs' },
    ],
  } as const);
  expect(settleTypedItem(list, 'a')).toBe(list);
  expect(settleTypedItem(list, 'b').items[1]).toEqual({ id: 'b', text: 'bread' });
  expect(settleTypedItem(list, 'c')).toMatchObject({
    type: 'checklist',
    items: [{ done: false }, { text: '- bread' }, { text: 'eggs', done: true }],
  });
});
