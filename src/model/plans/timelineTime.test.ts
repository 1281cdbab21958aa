import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { phoneLocale, setPhoneLocale } from '@/model/text/phoneLocale';
import { aNote, aPage, aPageDate, aText } from '@/testing/notes';
import { presentTimeline } from './timelineTime';

const timeline = (id: string, labels: readonly string[]): Segment => ({
  id,
  type: 'timeline',
  items: labels.map((label, index) => ({ id: `${id}${index}`, label, text: '' })),
});

const moment = (day: number, hours: number, minutes = 0) => new Date(2026, 2, day, hours, minutes);

const minuteOn = (labels: readonly string[], end?: string) => {
  const page = aPage('gig', { date: aPageDate('2026-03-02', { ...(end && { end }) }) });
  const note = aNote('note', { pageId: 'gig', segments: [timeline('rows', labels)] });
  return (...when: Parameters<typeof moment>) =>
    presentTimeline([note], page, moment(...when))?.time.minute;
};

it('continues a timeline after midnight until its last row is over', () => {
  const night = minuteOn(['19:00', '23:30', '00:30']);
  expect([night(2, 0, 10), night(2, 23), night(3, 0, 10)]).toEqual([10, 1380, 1450]);
  expect([night(3, 3, 30), night(3, 3, 31), night(1, 20)]).toEqual([1650, undefined, undefined]);
  expect(minuteOn(['19:00'])(3, 0, 10)).toBeUndefined();
  const party = minuteOn(['19:00-01:00']);
  expect([party(3, 0, 30), party(3, 1, 1)]).toEqual([1470, undefined]);
  expect(minuteOn(['21:00-00:00'])(3, 0, 10)).toBeUndefined();
});

it('begins the next day of a page once its night is over', () => {
  const nights = minuteOn(['19:00', '00:30'], '2026-03-04');
  expect([nights(3, 0, 10), nights(3, 12), nights(5, 1)]).toEqual([1450, 720, 1500]);
});

it('doesn’t begin a party again on the day on which it ends', () => {
  const party = minuteOn(['19:00', '00:30'], '2026-03-03');
  expect([party(2, 20), party(3, 0, 10)]).toEqual([1200, 1450]);
  expect([party(3, 12), party(4, 0, 10)]).toEqual([undefined, undefined]);
  expect(minuteOn(['19:00', '23:30'], '2026-03-03')(3, 12)).toBe(720);
  expect(minuteOn(['Mon 2', '19:00', '00:30', 'Tue 3', '14:00'], '2026-03-03')(3, 12)).toBe(720);
});

it('reads the rows below "Day 2" on the second day of the page', () => {
  const labels = ['Day 1', '08:00', '20:00', 'Day 2', '09:00', '12:00'];
  const page = aPage('trip', { date: aPageDate('2026-03-02', { end: '2026-03-03' }) });
  const note = aNote('note', { pageId: 'trip', segments: [timeline('rows', labels)] });
  const on = (day: number) => presentTimeline([note], page, moment(day, 10))?.time.labels;
  expect(on(2)).toEqual(['', '08:00', '20:00', '', '', '']);
  expect(on(3)).toEqual(['', '', '', '', '09:00', '12:00']);
});

it('passes over an empty timeline above the plan', () => {
  const page = aPage('gig', { date: aPageDate('2026-03-02') });
  const segments = [timeline('empty', ['']), timeline('plan', ['18:00', '21:00'])];
  const note = aNote('note', { pageId: 'gig', segments });
  expect(presentTimeline([note], page, moment(2, 20))?.segId).toBe('plan');
});

describe('a page with a timeline for each day', () => {
  const days = (first: string, second: string, third: string) => {
    const segments = [
      aText('a', `Bring passports\n${first}`),
      timeline('mon', ['08:00', '19:00', '00:30']),
      aText('b', second),
      timeline('tue', ['07:30', '12:00']),
      aText('c', third),
      timeline('wed', ['09:00', '11:00']),
    ];
    const page = aPage('trip', { date: aPageDate('2026-03-02', { end: '2026-03-04' }) });
    const note = aNote('note', { pageId: 'trip', segments });
    return (...when: Parameters<typeof moment>) =>
      presentTimeline([note], page, moment(...when))?.segId;
  };

  it.each([
    ['Monday', 'Tuesday:', 'Wednesday'],
    ['Mon 2', 'Tue 3', 'Wed 4'],
    ['Day 1', '**Day 2**: Castle', 'Day 3 - Home'],
    ['Monday 2 March', 'Tuesday, 3 March', 'Wed 4th (home)'],
  ])('follows that of the day below %s, %s and %s', (...names) => {
    const at = days(...names);
    expect([at(2, 10), at(3, 0, 10), at(3, 10), at(4, 10)]).toEqual(['mon', 'mon', 'tue', 'wed']);
  });

  it('knows the days in the phone’s language', () => {
    const usual = phoneLocale() ?? 'en-GB';
    setPhoneLocale('de-DE');
    const at = days('Montag', 'Dienstag, 3. März', 'Tag 3: Heimreise');
    expect([at(2, 10), at(3, 10), at(4, 10)]).toEqual(['mon', 'tue', 'wed']);
    setPhoneLocale(usual);
  });

  it('passes over the day before the page begins', () => {
    const at = days('Sunday', 'Monday', 'Tuesday');
    expect([at(2, 10), at(3, 10)]).toEqual(['tue', 'wed']);
  });

  it('follows the first one where the lines above name none of its days', () => {
    const at = days('Monday’s plan', 'Mon - Wed', 'Friday');
    expect([at(2, 10), at(3, 10), at(4, 10)]).toEqual(['mon', 'mon', 'mon']);
  });
});
