import { describe, expect, it } from 'vitest';
import type { PageDate } from '@/model/records';
import { dateOf, draftOf, type PageDateMode, pickDay } from './pageDateDraft';

const saved: PageDate = {
  start: '2026-06-03',
  end: '2026-06-05',
  from: '09:00',
  to: '11:00',
  showOnToday: true,
  liveActivity: false,
  remind: true,
  countdown: true,
};

describe('the date of a page, while it is chosen', () => {
  it('is saved unchanged without edits, and keeps the values that a mode hides', () => {
    expect(dateOf(draftOf(saved))).toEqual(saved);
    const { end: _end, ...oneDay } = saved;
    expect(dateOf(draftOf(saved, 'one'))).toEqual(oneDay);
    expect(dateOf({ ...draftOf(saved, 'none'), mode: 'several' })).toEqual(saved);
    expect(dateOf(draftOf(saved, 'none'))).toBeUndefined();
    expect(dateOf(draftOf())).toBeUndefined();
  });

  it('has no end time without a start time', () => {
    const { from: _from, to: _to, ...allDay } = saved;
    expect(dateOf({ ...draftOf(saved), from: undefined })).toEqual(allDay);
  });

  it.each<[PageDateMode, string, string | undefined, ...string[]]>([
    ['one', '08', undefined, '05', '08'],
    ['several', '05', '08', '05', '08'],
    ['several', '03', '08', '05', '03', '08'],
    ['several', '05', undefined, '05', '05'],
    ['several', '06', undefined, '05', '08', '06'],
  ])('in the mode "%s" runs from %s to %s after the taps', (mode, start, end, ...taps) => {
    const draft = taps.reduce(
      (before, day) => pickDay(before, `2026-06-${day}`),
      draftOf(undefined, mode),
    );
    expect(draft.start).toBe(`2026-06-${start}`);
    expect(draft.end).toBe(end && `2026-06-${end}`);
  });
});
