import { describe, expect, it } from 'vitest';
import { frozen } from '@/testing/notes';
import { type CrazyStreak, mergeStreaks, NO_STREAK } from './crazyStreak';
import { liveStreak, openedOn } from './openedOn';

const streak = (last: string, count: number, fields: Partial<CrazyStreak> = {}): CrazyStreak =>
  frozen({ ...NO_STREAK, last, count, best: count, ...fields });
const openedOnAll = (from: CrazyStreak, ...days: string[]) => days.reduce(openedOn, from);

describe('the days in a row', () => {
  it('begin with the first one, which counts once', () => {
    const first = openedOn(NO_STREAK, '2025-03-10');
    expect(first).toEqual(streak('2025-03-10', 1));
    expect(openedOn(first, '2025-03-10')).toBe(first);
  });

  it('forgive one missed day a week', () => {
    const saturday = streak('2025-03-08', 6);
    expect(liveStreak(saturday, '2025-03-10')).toBe(6);
    const monday = openedOn(saturday, '2025-03-10');
    expect(monday).toMatchObject({ count: 7, freezeWeek: '2025-03-10' });
    const tuesday = openedOn(monday, '2025-03-11');
    expect(liveStreak(tuesday, '2025-03-13')).toBe(0);
    expect(openedOn(tuesday, '2025-03-13')).toMatchObject({ count: 1, best: 8 });
  });

  it('aren’t changed by a wrong clock', () => {
    const real = streak('2025-03-10', 6);
    // Back over the date line, or a phone that forgot the date.
    expect(openedOn(real, '2025-03-09')).toBe(real);
    expect(openedOn(real, '1970-01-01')).toBe(real);
    expect(openedOnAll(real, '2025-03-09', '2025-03-10', '2025-03-11').count).toBe(7);
    expect(openedOnAll(real, '2025-03-11', '2025-03-10', '2025-03-11').count).toBe(7);
    // Some days with a clock that was years ahead.
    expect(openedOnAll(real, '2031-01-01', '2031-01-02', '2025-03-11')).toEqual(
      streak('2025-03-11', 7),
    );
    expect(openedOnAll(NO_STREAK, '2031-01-01', '2025-03-11', '2025-03-12').count).toBe(2);
  });

  it('are one streak when two devices counted them', () => {
    const phone = streak('2025-03-10', 6);
    const tablet = streak('2025-03-12', 2);
    for (const merged of [mergeStreaks(phone, tablet), mergeStreaks(tablet, phone)]) {
      expect(merged).toEqual(streak('2025-03-12', 8));
    }
    expect(mergeStreaks(phone, streak('2025-03-12', 1)).count).toBe(1);
    expect(mergeStreaks(phone, streak('2025-03-10', 1)).count).toBe(6);
  });

  it('don’t count a day without a visit on either device', () => {
    const both = openedOnAll(NO_STREAK, '2025-03-10', '2025-03-11');
    const tablet = openedOn(both, '2025-03-13');
    expect(tablet.count).toBe(3);
    expect(mergeStreaks(both, tablet)).toEqual(tablet);
    expect(mergeStreaks(tablet, both)).toEqual(tablet);
  });

  it('end up the same on two devices that both counted today', () => {
    const phone = streak('2025-03-10', 3, { freezeWeek: '2025-03-10' });
    const tablet = streak('2025-03-10', 3, { earlier: { last: '2025-03-07', count: 2 } });
    expect(mergeStreaks(phone, tablet)).toEqual(mergeStreaks(tablet, phone));
  });
});
