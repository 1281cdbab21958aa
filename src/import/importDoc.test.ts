import { expect, it } from 'vitest';
import { docLines, type ImportDoc } from './importDoc';

it('flattens a document to its lines, without the empty ones', () => {
  const doc: ImportDoc = {
    source: { type: 'text', name: 'trip.txt' },
    title: 'Trip',
    nodes: [
      { type: 'heading', level: 1, text: 'Before' },
      { type: 'para', text: 'Pack early.\n \nLeave late.' },
      { type: 'list', ordered: false, items: ['Tent', 'Stove '] },
      { type: 'list', ordered: false, items: ['Map', '', 'Rope'], done: [true, false, false] },
      { type: 'table', rows: [['Day 1', '', 'Coast'], ['']] },
    ],
  };
  expect(docLines(doc)).toEqual([
    'Trip',
    'Before',
    'Pack early.',
    'Leave late.',
    'Tent',
    'Stove',
    '- [x] Map',
    '- [ ] Rope',
    'Day 1 · Coast',
  ]);
});
