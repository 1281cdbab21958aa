import type { DayKey } from '@/model/records';
import { readWhen } from '@/model/time/readWhen';

/** Reading a day takes long, and most labels are times: '9:00' */
const MAY_NAME_DAY_RE = /[a-z]{3}/i;

/**
 * The labels that count on one day of a timeline for several days. All others are blank: those that name a day, and
 * those of the rows below another day.
 *
 *     labelsOn(['Fri 1', '9:00', 'Sat 2', '10:00'], '2027-01-02') // ['', '', '', '10:00']
 */
export function labelsOn(labels: readonly string[], dayKey: DayKey): readonly string[] {
  if (!labels.some((label) => MAY_NAME_DAY_RE.test(label))) return labels;
  let counts = true;
  return labels.map((label) => {
    const named = MAY_NAME_DAY_RE.test(label) ? readWhen(label, dayKey).day : null;
    if (named) counts = named === dayKey;
    return counts && !named ? label : '';
  });
}
