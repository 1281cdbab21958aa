import { afterEach, describe, expect, it } from 'vitest';
import { formatShortDay } from '@/model/pages/pageDate';
import { phoneLocale, setPhoneLocale } from '@/model/text/phoneLocale';
import { addDays } from '@/model/time/dayKey';
import { labelsOn } from './labelsOn';
import { pushTimeline } from './shiftTimeline';

const usual = phoneLocale() ?? 'en-GB';
afterEach(() => setPhoneLocale(usual));

describe.each(['en-GB', 'de-DE', 'fr-FR', 'ja-JP'])(
  'the plan of a trip on a phone in %s',
  (locale) => {
    const days = Array.from({ length: 9 }, (_, index) => addDays('2026-01-29', index));
    const labelsOfTrip = () => days.flatMap((day) => [formatShortDay(day), '09:00']);

    it('has one row on each day, also after a week', () => {
      setPhoneLocale(locale);
      const rows = days.map((day) => labelsOn(labelsOfTrip(), day).indexOf('09:00'));
      expect(rows).toEqual(days.map((_, index) => 2 * index + 1));
    });

    it('runs late on one day only', () => {
      setPhoneLocale(locale);
      const rows = labelsOfTrip().map((label, index) => ({ id: String(index), label, text: '' }));
      const late = pushTimeline(rows, 3, 30).rows.map(({ label }) => label);
      expect(late.filter((label) => label === '09:30')).toHaveLength(1);
    });
  },
);
