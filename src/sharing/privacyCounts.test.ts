import { expect, it } from 'vitest';
import type { ShareInfo } from '@/model/records';
import { aNote, aPage, noteData } from '@/testing/notes';
import { privacyCounts } from './privacyCounts';

const shared: ShareInfo = {
  id: 's',
  mine: true,
  role: 'owner',
  with: ['Ana'],
  version: 1,
  sent: '',
};
const photo = { id: 'p', type: 'photo', file: 'a.jpg', width: 4, height: 3 } as const;

it('counts each visible note and page once', () => {
  const data = noteData(
    [
      aNote('milk', { title: 'Milk', shared }),
      aNote('empty'),
      aNote('stub', { movedTo: 'trip' }),
      aNote('packing', { pageId: 'trip', title: 'Packing', segments: [photo], shared }),
    ],
    [aPage('trip', { shared }), aPage('codes', { locked: true })],
  );
  expect(privacyCounts(data)).toEqual({ notes: 1, pages: 2, photos: 1, shared: 2 });
});
