import { expect, it } from 'vitest';
import { aChecklist, frozen } from '@/testing/notes';
import { pasteLines } from './pasteLines';

const note = frozen([aChecklist('list', ['✓ Milk now', '', 'Eggs'])]);

it.each([
  ['between words', 'list0', 'Milk and\nbread now', ['✓ Milk and', 'bread now', '', 'Eggs'], 6],
  ['with blank lines', 'list1', '\nJam\n\n  \nTea\n', ['✓ Milk now', 'Jam', 'Tea', 'Eggs'], 3],
  ['from a list', 'list1', '- [x] Jam\n2. Tea', ['✓ Milk now', '✓ Jam', 'Tea', 'Eggs'], 3],
  ['that are one line', 'list2', 'Eggs, six\n', ['✓ Milk now', '', 'Eggs, six'], 9],
])('lines %s become items, and the caret stays behind them', (_, itemId, text, expected, end) => {
  const outcome = pasteLines(note, 'list', itemId, text);
  const [list] = outcome?.segments ?? [];
  const items = list?.type === 'checklist' ? list.items : [];
  expect(items.map((item) => (item.done ? '✓ ' : '') + item.text)).toEqual(expected);
  expect(outcome?.end).toBe(end);
});
