import { expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote } from '@/testing/notes';
import { listDay } from './listDay';

it('finds the day of a list right above it', () => {
  const photo: Segment = { id: 'photo', type: 'photo', file: 'a.jpg', width: 1, height: 1 };
  const intro: Segment = { id: 'intro', type: 'text', text: 'Packing for **Fri**day' };
  const dayUnder = (...above: Segment[]) => {
    const segments = [...above, aChecklist('list', ['Socks'])];
    return listDay(aNote('note', { title: 'Tomorrow', segments }), 'list', '2026-03-04');
  };
  expect(dayUnder(intro)).toBe('2026-03-06');
  expect(dayUnder(intro, photo)).toBe('2026-03-04');
  expect(dayUnder()).toBe('2026-03-05');
});
