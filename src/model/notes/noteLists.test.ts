import { describe, expect, it } from 'vitest';
import type { ShareInfo } from '@/model/records';
import { aNote, aPage, noteData } from '@/testing/notes';
import { daysWithContent, savedBlocks, topOfTodayIds } from './noteLists';
import { updateBlock } from './noteOperations';
import { ownNoteIds } from './ownNotes';

const DAY = '2026-03-02';
const NEXT_DAY = '2026-03-03';
const titled = { title: 'Written' };

describe('lists of notes', () => {
  const shared = (mine: boolean) => ({ shared: { mine } as ShareInfo });

  it('put what others share and then the pinned notes on top of Today', () => {
    const data = noteData(
      [
        aNote('pinned late', { pinned: true, createdAt: 4 }),
        aNote('pinned', { pinned: true, createdAt: 3, ...shared(true) }),
        aNote('theirs', { ...shared(false), createdAt: 9, dayKey: '2020-01-01' }),
        aNote('on a page', { pinned: true, pageId: 'p' }),
        aNote('stub', { pinned: true, movedTo: 'p' }),
        aNote('other'),
      ],
      [aPage('p')],
    );
    expect(topOfTodayIds(data, DAY)).toEqual(['theirs', 'pinned', 'pinned late']);
    expect(ownNoteIds(data, DAY, true)).toEqual(['stub', 'other']);
    expect(ownNoteIds(data, '2020-01-01', true)).toEqual([]);
    expect(ownNoteIds(data, '2020-01-01', false)).toEqual(['theirs']);
  });

  it('leave out the pinned copy of a repeating note until its day has come', () => {
    const pill = aNote('pill', { dayKey: NEXT_DAY, pinned: true, scheduleId: 's' });
    expect(topOfTodayIds(noteData([pill]), DAY)).toEqual([]);
    expect(topOfTodayIds(noteData([pill]), NEXT_DAY)).toEqual(['pill']);
  });

  it('show saved notes, newest first, unless their page is locked', () => {
    const saved = { saved: true };
    const data = noteData(
      [
        aNote('old', saved),
        aNote('newer', { ...saved, createdAt: 2 }),
        aNote('next day', { ...saved, dayKey: NEXT_DAY, createdAt: 0 }),
        aNote('open', { ...saved, pageId: 'open', createdAt: 5 }),
        aNote('secret', { ...saved, pageId: 'locked' }),
        aNote('other'),
      ],
      [aPage('open'), aPage('locked', { locked: true })],
    );
    expect(savedBlocks(data).map((block) => block.id)).toEqual([
      'next day',
      'open',
      'newer',
      'old',
    ]);
  });

  it('name the days with content, newest first', () => {
    const data = noteData([
      aNote('a', titled),
      aNote('b', { dayKey: NEXT_DAY, movedTo: 'p' }),
      aNote('c', { dayKey: '2026-03-04' }),
    ]);
    const days = daysWithContent(data);
    expect(days).toEqual([NEXT_DAY, DAY]);
    const write = (id: string, title: string) =>
      updateBlock(data, id, (block) => ({ ...block, title }), Date.now());
    expect(daysWithContent(write('a', 'More'))).toBe(days);
    expect(daysWithContent(write('a', ''))).toEqual([NEXT_DAY]);
    expect(daysWithContent(write('c', 'First words'))).toEqual(['2026-03-04', NEXT_DAY, DAY]);
  });
});
