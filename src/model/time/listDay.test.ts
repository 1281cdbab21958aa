import { expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote } from '@/testing/notes';
import { listDay } from './listDay';

it('finds the day of a list above it', () => {
  const photo: Segment = { id: 'photo', type: 'photo', file: 'a.jpg', width: 1, height: 1 };
  const text = (words: string): Segment => ({ id: 'text', type: 'text', text: words });
  const dayUnder = (...above: Segment[]) => {
    const segments = [...above, aChecklist('list', ['Socks'])];
    return listDay(aNote('note', { title: 'Tomorrow', segments }), 'list', '2026-03-04');
  };
  expect(dayUnder(text('Packing for **Fri**day'))).toBe('2026-03-06');
  expect(dayUnder(text('Saturday was fun.\nFor Monday:\nTo pack'))).toBe('2026-03-09');
  expect(dayUnder(text('Notes from last Friday'))).toBe('2026-03-04');
  expect(dayUnder(text('Friday'), photo)).toBe('2026-03-04');
  expect(dayUnder()).toBe('2026-03-05');
});
