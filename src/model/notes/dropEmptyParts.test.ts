import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, frozen } from '@/testing/notes';
import { dropEmptyParts } from './dropEmptyParts';
import { makePageSegment } from './makeBlock';

const text = (id: string): Segment => frozen({ id, type: 'text', text: '' });

describe('dropEmptyParts', () => {
  const drop = (...segments: Segment[]) =>
    dropEmptyParts(frozen(aNote('a', { segments })), ['x']).segments;

  it('removes only empty rows and segments', () => {
    expect(drop(text('t'), aChecklist('x', ['']))).toEqual([]);
    expect(drop(aChecklist('x', ['', '']))).toEqual([aChecklist('x', [''])]);
    expect(drop(text('t'), aChecklist('x', ['a', '']), makePageSegment('divider'))).toMatchObject([
      aChecklist('x', ['a']),
      { type: 'divider' },
    ]);
    const tally = (...counts: number[]): Segment => ({
      id: 's',
      type: 'tally',
      items: counts.map((count) => ({ id: String(count), text: '', count })),
    });
    expect(drop(tally(0, 2, 0))).toEqual([tally(2)]);
  });

  it('keeps empty lists that the user hasn’t edited', () => {
    const later = aChecklist('later', ['']);
    expect(drop(text('t'), aChecklist('x', ['']), later)).toEqual([later]);
  });

  it('returns the same note if nothing in it is empty', () => {
    const block = frozen(aNote('a', { segments: [text('t')] }));
    expect(dropEmptyParts(block, ['t'])).toBe(block);
  });
});
