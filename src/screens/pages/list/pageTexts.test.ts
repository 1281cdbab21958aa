import { expect, it } from 'vitest';
import type { Page } from '@/model/records';
import { aPage, aPageDate, aShare, noteData } from '@/testing/notes';
import { cardText, rowText } from './pageTexts';

const now = new Date(2026, 2, 2, 11, 30);
const yesterday = new Date(2026, 2, 1, 9).getTime();
const date = aPageDate('2026-03-03');

it.each<[Partial<Page>, row: string, card: string]>([
  [{}, 'Edited yesterday', 'Edited yesterday · only you'],
  [{ date }, 'Tue 3 Mar · tomorrow', 'Tue 3 Mar · edited yesterday'],
  [
    { shared: aShare({ with: ['Anna Berg', 'tom@example.org'] }) },
    'Edited yesterday',
    'Edited yesterday · with Anna, Tom',
  ],
  [{ shared: aShare() }, 'Edited yesterday', 'Edited yesterday · shared'],
  [
    { shared: aShare({ mine: false, role: 'view', from: '' }) },
    'Edited yesterday · read-only',
    'Edited yesterday · from a friend · read-only',
  ],
])('describes a page with %j', (fields, row, card) => {
  const page = aPage('p', { updatedAt: yesterday, ...fields });
  const data = noteData([], [page]);
  expect(rowText(data, page, now)).toBe(row);
  expect(cardText(data, page, now)).toBe(card);
});
