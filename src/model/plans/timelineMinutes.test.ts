import { describe, expect, it } from 'vitest';
import type { TimelineSegment } from '@/model/records';
import { aNote, aPage, noteData } from '@/testing/notes';
import { pageTimelineRef, showTimelineLabels, timelineMinutes } from './timelineMinutes';

const timeline = (id: string, ...labels: string[]): TimelineSegment => ({
  id,
  type: 'timeline',
  items: labels.map((label) => ({ id: label, label, text: '' })),
});

it.each<[string[], (number | null)[], after?: string]>([
  [
    ['9:00', '1:00', '3:00'],
    [540, 780, 900],
  ],
  [
    ['9:00', '13:00'],
    [540, 780],
  ],
  [
    ['10:00', '9:00'],
    [600, 1260],
  ],
  [['9:00'], [1260], '10:00'],
  [['10:00'], [600], '10:00'],
  [
    ['7pm Dinner', 'Doors', ' 8pm'],
    [1140, null, null],
  ],
  // Formatted times are unambiguous, also in a row that was added later.
  [
    ['11:00', '12:30', '12:15'],
    [660, 750, 735],
  ],
  [
    ['9:00', '12:30', '12:15'],
    [540, 750, 1455],
  ],
  [
    ['23:00', '12:30'],
    [1380, 750],
  ],
  [
    ['6pm', '7:30', '12:15'],
    [1080, 1170, 1455],
  ],
  // A night goes on after midnight.
  [
    ['19:00', '23:30', '00:30', '22:00', '03:00'],
    [1140, 1410, 1470, 1320, 1620],
  ],
  [['07:00', '12:00', '20:00', '01:00'], [420, 720, 1200, 1500], '20:00'],
  [
    ['14:00', '23:00', '10:00'],
    [840, 1380, 2040],
  ],
  // Nobody sorts what they jot down: a plan that begins at 9:00 doesn't go on until 10:00 the next day.
  [
    ['09:00', '23:00', '10:00', '13:00'],
    [540, 1380, 600, 780],
  ],
  [['00:30', '02:00'], [1470, 1560], '22:00'],
])('reads %j as %j', (labels, minutes, after) => {
  expect(timelineMinutes(labels, after)).toEqual(minutes);
});

it('shows times as AM or PM depending on the rows above', () => {
  const labels = ['9:00', '12:30', '12:15', 'Doors', '10:00-11:30'];
  const shown = ['9:00 AM', '12:30 PM', '12:15 AM', 'Doors', '10:00-11:30 AM'];
  expect(showTimelineLabels(labels)).toEqual(shown);
  expect(showTimelineLabels(['09:00', '13:30'], undefined, '24')).toEqual(['09:00', '13:30']);
  expect(showTimelineLabels(['1:30'], '09:00', '24')).toEqual(['13:30']);
});

describe("a page's timeline", () => {
  const segments = [timeline('days', 'Mon', 'Tue'), timeline('hours', 'Doors', '9:00')];

  it('is the first with a time', () => {
    const data = noteData([aNote('note', { pageId: 'page', segments })], [aPage('page')]);
    const page = data.pages.page ?? aPage('');
    expect(pageTimelineRef(data, page)).toEqual({
      blockId: 'note',
      segId: 'hours',
      rows: segments[1]?.items,
    });
  });

  it('is missing when no label is a time', () => {
    const data = noteData(
      [aNote('note', { pageId: 'page', segments: segments.slice(0, 1) })],
      [aPage('page')],
    );
    expect(pageTimelineRef(data, data.pages.page ?? aPage(''))).toBeNull();
  });
});
