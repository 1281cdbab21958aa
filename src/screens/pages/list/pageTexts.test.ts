import { expect, it } from 'vitest';
import type { Page, ShareInfo } from '@/model/records';
import { aPage, noteData } from '@/testing/notes';
import { cardText, rowText } from './pageTexts';

const now = new Date(2026, 2, 2, 11, 30);
const yesterday = new Date(2026, 2, 1, 9).getTime();
const date = { start: '2026-03-03', showOnToday: true, liveActivity: false, remind: false };
const share = (fields: Partial<ShareInfo>): ShareInfo => ({
  ...{ id: 's', mine: true, role: 'owner', with: [], version: 1, sent: '' },
  ...fields,
});

it.each<[Partial<Page>, row: string, card: string]>([
  [{}, 'Edited yesterday', 'Edited yesterday · only you'],
  [{ date }, 'Tue 3 Mar · tomorrow', 'Tue 3 Mar · edited yesterday'],
  [
    { shared: share({ with: ['Anna Berg', 'tom@example.org'] }) },
    'Edited yesterday',
    'Edited yesterday · with Anna, Tom',
  ],
  [{ shared: share({}) }, 'Edited yesterday', 'Edited yesterday · shared'],
  [
    { shared: share({ mine: false, role: 'view', from: '' }) },
    'Edited yesterday · read-only',
    'Edited yesterday · from a friend · read-only',
  ],
])('describes a page with %j', (fields, row, card) => {
  const page = aPage('p', { updatedAt: yesterday, ...fields });
  const data = noteData([], [page]);
  expect(rowText(data, page, now)).toBe(row);
  expect(cardText(data, page, now)).toBe(card);
});
