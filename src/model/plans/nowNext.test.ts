import { describe, expect, it } from 'vitest';
import type { Block, Segment } from '@/model/records';
import { inTimeZones } from '@/testing/inTimeZones';
import { aNote, aPage, aPageDate } from '@/testing/notes';
import { nowAppliesToday, timelineNow, untilText } from './nowNext';

const at = (hours: number, minutes = 0, seconds = 0) => hours * 60 + minutes + seconds / 60;

describe('the current and next row', () => {
  const labels = ['09:00', '10:30', 'Coffee', '12:00'];

  it.each([
    [at(8, 59, 30), null, 0, 'in 1 min', [false, false, false, false]],
    [at(10, 45), 1, 3, 'in 1 hr 15 min', [true, false, false, false]],
    [at(15), 3, null, null, [true, true, false, false]],
    [at(15, 0, 30), null, null, null, [true, true, false, true]],
  ])('at %s', (moment, now, next, nextIn, past) => {
    expect(timelineNow(labels, moment)).toEqual({ now, next, nextIn, past });
  });

  it('are found in rows out of order, too', () => {
    const late = ['09:00', '15:00', '10:00'];
    expect(timelineNow(late, at(10, 15))).toMatchObject({ now: 2, next: 1 });
    expect(timelineNow(late, at(15, 15))).toMatchObject({ now: 1, past: [true, false, true] });
  });

  it('stay until the end of a last row that is a range', () => {
    const party = ['18:00', '19:00-01:00'];
    expect(timelineNow(party, at(24, 30))?.now).toBe(1);
    expect(timelineNow(party, at(25, 1))?.now).toBeNull();
  });

  it('depend on the start of the page', () => {
    expect(timelineNow(['7:00', '9:30'], at(20), '18:00')).toMatchObject({ now: 0, next: 1 });
  });

  it.each([[['Mon 2', 'Tue 3', 'Wed 4']], [['00:10', '00:45']], [['Doors', '']], [[]]])(
    'don’t exist in %j',
    (others) => {
      expect(timelineNow(others, at(12))).toBeNull();
    },
  );
});

it.each([
  [0.2, 'in 1 min'],
  [45, 'in 45 min'],
  [59.6, 'in 1 hr'],
  [125, 'in 2 hr 5 min'],
])('%d minutes away is %s', (minutes, text) => {
  expect(untilText(minutes)).toBe(text);
});

inTimeZones(() => {
  describe('a timeline belongs to', () => {
    const timeline: Segment = {
      id: 'rows',
      type: 'timeline',
      items: [{ id: 'row', label: '9:00', text: 'Leave' }],
    };
    const text = (content: string): Segment => ({ id: 'text', type: 'text', text: content });

    it("its note's day, or the one named above it", () => {
      const saturday = { dayKey: '2026-03-28' };
      const applies = (note: Partial<Block>, dayKey: string) =>
        nowAppliesToday(aNote('note', { ...saturday, ...note }), 'rows', undefined, dayKey).applies;
      expect(applies({ segments: [timeline] }, '2026-03-28')).toBe(true);
      expect(applies({ segments: [text('**Tomorrow**:'), timeline] }, '2026-03-29')).toBe(true);
      expect(applies({ segments: [text('Tomorrow:'), timeline] }, '2026-03-28')).toBe(false);
      expect(applies({ title: 'Monday', segments: [timeline] }, '2026-03-30')).toBe(true);
      expect(applies({ segments: [text('Tomorrow')] }, '2026-03-28')).toBe(true);
    });

    it("the days of its page, which starts with the page's time", () => {
      const note = aNote('note', { pageId: 'page', segments: [timeline] });
      const date = aPageDate('2026-03-28', { end: '2026-03-30', from: '18:00' });
      const on = (dayKey: string) => nowAppliesToday(note, 'rows', aPage('page', { date }), dayKey);
      expect(on('2026-03-28')).toMatchObject({ applies: true, startHint: '18:00' });
      expect(on('2026-03-30')).toEqual({ applies: true, number: 3 });
      expect(on('2026-03-31').applies).toBe(false);
      expect(nowAppliesToday(note, 'rows', undefined, '2026-03-28')).toEqual({ applies: false });
      const subtitled = aPage('page', { subtitle: 'Sun 29 Mar' });
      expect(nowAppliesToday(note, 'rows', subtitled, '2026-03-29')).toEqual({ applies: true });
    });
  });
});
