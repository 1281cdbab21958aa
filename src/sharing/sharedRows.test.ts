import { expect, it } from 'vitest';
import type { ShareInfo } from '@/model/records';
import { aChecklist, aNote, aPage, aShare, noteData } from '@/testing/notes';
import { sharedRows } from './sharedRows';
import { sharingSummary } from './sharingSummary';

const mine = (...people: string[]) => aShare({ with: people });
const theirs: ShareInfo = { ...mine(), mine: false, role: 'view', from: 'Ann Lee' };

it('lists shared items with their members, without the notes of shared pages', () => {
  const segments = [aChecklist('l', ['**Milk** and tea'])];
  const { withMe, byMe } = sharedRows(
    noteData(
      [
        aNote('a', { segments, shared: mine('ann@x.org', 'Bo', 'Cy', 'Di') }),
        aNote('b', { title: 'Books', shared: theirs }),
        aNote('c', { title: 'On a page', pageId: 'p', shared: mine() }),
      ],
      [aPage('p', { title: ' ', shared: mine('  ') })],
    ),
  );
  expect(byMe).toMatchObject([
    { id: 'a', title: 'Milk and tea', detail: 'With Ann, Bo +2', dayKey: '2026-03-02' },
    { id: 'p', title: 'Untitled page', detail: 'Waiting for someone to join' },
  ]);
  expect(withMe).toMatchObject([{ id: 'b', detail: 'From Ann · Can view', dayKey: undefined }]);
});

it.each([
  [{ invites: 1, byMe: 2 }, '1 invite · 2 by you'],
  [{ invites: 2, withMe: 1 }, '2 invites · 1 shared with you'],
  [{}, 'Nothing shared yet'],
  [{ signedIn: false, byMe: 2 }, 'Sign in to share with people'],
  [{ configured: false }, 'Coming soon'],
])('summarises %j as %s', (change, words) => {
  const none = { configured: true, signedIn: true, invites: 0, withMe: 0, byMe: 0 };
  expect(sharingSummary({ ...none, ...change })).toBe(words);
});
