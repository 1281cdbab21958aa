import { expect, it } from 'vitest';
import { aChecklist, frozen } from '@/testing/notes';
import { pasteLines } from './pasteLines';

const note = frozen([aChecklist('list', ['✓ Milk now', '', 'Eggs'])]);

it.each([
  ['between words', 'list0', 5, 'Milk and\nbread now', ['✓ Milk and', 'bread now', '', 'Eggs'], 6],
  ['before a word', 'list2', 0, 'Egg cups\nEggs', ['✓ Milk now', '', 'Egg cups', 'Eggs'], 0],
  ['before a ticked one', 'list0', 0, 'Tea\nMilk now', ['Tea', '✓ Milk now', '', 'Eggs'], 0],
  ['with blank lines', 'list1', 0, '\nJam\n\n  \nTea\n', ['✓ Milk now', 'Jam', 'Tea', 'Eggs'], 3],
  ['from a list', 'list1', 0, '- [x] Jam\n2. Tea', ['✓ Milk now', '✓ Jam', 'Tea', 'Eggs'], 3],
  [
    'of a list behind words',
    'list2',
    4,
    'Eggs- [x] Jam\n- Tea',
    ['✓ Milk now', '', 'Eggs', '✓ Jam', 'Tea'],
    3,
  ],
  ['that are one line', 'list2', 4, 'Eggs, six\n', ['✓ Milk now', '', 'Eggs, six'], 9],
])(
  'pasted lines %s become items, with the caret after them',
  (_, itemId, caret, text, expected, end) => {
    const outcome = pasteLines(note, 'list', itemId, text, caret);
    const [list] = outcome?.segments ?? [];
    const items = list?.type === 'checklist' ? list.items : [];
    expect(items.map((item) => (item.done ? '✓ ' : '') + item.text)).toEqual(expected);
    expect(outcome?.end).toBe(end);
  },
);

it('lines pasted into a sum or a timeline are split into its columns', () => {
  const cells = frozen([
    { id: 'sum', type: 'sum', items: [{ id: 'cake', text: '', amount: '' }] },
    { id: 'plan', type: 'timeline', items: [{ id: 'show', text: '', label: '' }] },
  ] as const);
  const rowsOf = (outcome: ReturnType<typeof pasteLines>, at: number) => {
    const segment = outcome?.segments[at];
    return segment && 'items' in segment ? segment.items.map(({ id: _id, ...row }) => row) : [];
  };
  expect(rowsOf(pasteLines(cells, 'sum', 'cake', 'Cake\t$38.50\nTea 4', 0), 0)).toEqual([
    { text: 'Cake', amount: '$38.50' },
    { text: 'Tea', amount: '4' },
  ]);
  expect(rowsOf(pasteLines(cells, 'plan', 'show', '9:30\tDoors\n10:00 Show', 0), 1)).toEqual([
    { text: 'Doors', label: '9:30' },
    { text: 'Show', label: '10:00' },
  ]);
  const week = frozen([
    {
      id: 'week',
      type: 'timeline',
      items: [
        { id: 'mon', label: 'Mon', text: 'soup' },
        { id: 'tue', label: '', text: '' },
      ],
    },
  ] as const);
  expect(rowsOf(pasteLines(week, 'week', 'tue', 'Tue fish\nbuy peas', 0), 0).slice(1)).toEqual([
    { text: 'fish', label: 'Tue' },
    { text: 'buy peas', label: '' },
  ]);
});
