import { expect, it, vi } from 'vitest';
import { own } from '@/model/own';
import { pushTimeline } from '@/model/plans/shiftTimeline';
import { pageTimelineRef } from '@/model/plans/timelineMinutes';
import type { Segment } from '@/model/records';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { pushPage } from './pushPage';

vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

const timeline = (id: string, ...labels: string[]): Segment => ({
  id,
  type: 'timeline',
  items: labels.map((label) => ({ id: `${id}${label}`, label, text: '' })),
});

it('Undo restores the date and the empty days of a trip, and keeps days filled in since', () => {
  const date = aPageDate('2026-03-02');
  const data = noteData(
    [
      aNote('trip', { pageId: 'rome', segments: [timeline('days', 'Fri', 'Sat', 'Sun')] }),
      aNote('plan', { pageId: 'rome', segments: [timeline('night', '22:00', '23:30')] }),
    ],
    [aPage('rome', { date })],
  );
  const push = () => {
    useNotes.setState({ ...START_STATE, data });
    const page = own(data.pages, 'rome');
    const timed = page && pageTimelineRef(data, page);
    if (!timed) throw new Error('The plan has times.');
    return pushPage(page, timed, pushTimeline(timed.rows, 0, 45));
  };
  const now = () => useNotes.getState().data;
  const days = () => {
    const [first] = own(now().blocks, 'trip')?.segments ?? [];
    return first?.type === 'timeline' ? first.items.map(({ label, text }) => label + text) : [];
  };

  const { undo } = push();
  expect(days()).toHaveLength(2);
  undo();
  expect(days()).toEqual(['Fri', 'Sat', 'Sun']);
  expect(own(now().pages, 'rome')?.date).toEqual(date);

  const later = push();
  useNotes
    .getState()
    .setSegment('trip', 'days', (segment) =>
      segment.type === 'timeline'
        ? { ...segment, items: segment.items.map((row) => ({ ...row, text: ' Museum' })) }
        : segment,
    );
  later.undo();
  expect(days()).toEqual(['Mon 2 Museum', 'Tue 3 Museum']);
});
