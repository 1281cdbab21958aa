import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, frozen } from '@/testing/notes';
import { backspaceEmptyRow, dropEmptyParts, returnInRow } from './editing';
import { firstContentKey } from './focusKeys';
import { makePageSegment } from './makeBlock';
import { backspaceEmptyText } from './removeSegment';

const noon = new Date(2026, 4, 5, 12, 7).getTime();
const text = (id: string, value = ''): Segment => frozen({ id, type: 'text', text: value });
const timeline = (...rows: readonly (readonly [label: string, text: string])[]): Segment =>
  frozen({
    id: 'line',
    type: 'timeline',
    items: rows.map(([label, value], index) => ({ id: `line${index}`, label, text: value })),
  });
const place: Segment = frozen({ id: 'place', type: 'location', name: 'Café', address: '' });
const kinds = (segments: readonly Segment[] | undefined) => segments?.map(({ type }) => type);

describe('Return in a row', () => {
  it('leaves a list from its empty last item', () => {
    const outcome = returnInRow([aChecklist('x', ['a', 'b', '']), place], 'x', 'x2', Date.now());
    expect(kinds(outcome?.segments)).toEqual(['checklist', 'text', 'location']);
    expect(outcome?.segments[0]).toEqual(aChecklist('x', ['a', 'b']));
    expect(outcome?.focus).toBe(`seg:${outcome?.segments[1]?.id}`);
  });

  it('replaces a list that holds nothing else', () => {
    expect(kinds(returnInRow([aChecklist('x', [''])], 'x', 'x0', Date.now())?.segments)).toEqual([
      'text',
    ]);
  });

  it('starts the next row under the one with the caret', () => {
    const outcome = returnInRow([timeline(['', 'a'], ['', 'b'])], 'line', 'line0', Date.now());
    const [line] = outcome?.segments ?? [];
    const rows = line?.type === 'timeline' ? line.items : [];
    expect(rows.map((row) => row.text)).toEqual(['a', '', 'b']);
    expect(outcome?.focus).toBe(`label:${rows[1]?.id}`);

    const log: Segment = {
      id: 'log',
      type: 'log',
      items: [{ id: 'l', time: '08:00', text: 'up' }],
    };
    const logged = returnInRow([log], 'log', 'l', noon)?.segments[0];
    expect(logged?.type === 'log' && logged.items[1]?.time).toBe('12:07');
  });
});

describe('Backspace', () => {
  it('goes from an empty text to the label of its row', () => {
    const segments = [timeline(['9:00', ''])];
    expect(backspaceEmptyRow(segments, 'line', 'line0')).toEqual({
      segments,
      focus: 'label:line0',
      end: 4,
    });
  });

  it('removes an empty row and goes to the end of the one before', () => {
    expect(backspaceEmptyRow([aChecklist('x', ['ab', ''])], 'x', 'x1')).toEqual({
      segments: [aChecklist('x', ['ab'])],
      focus: 'item:x0',
      end: 2,
    });
    expect(backspaceEmptyRow([aChecklist('x', ['', 'ab'])], 'x', 'x0')).toBeNull();
  });

  it('keeps a count and an amount that have no name', () => {
    const tally: Segment = { id: 't', type: 'tally', items: [{ id: 'a', text: '', count: 3 }] };
    const sum: Segment = { id: 's', type: 'sum', items: [{ id: 'b', text: '', amount: '$5' }] };
    expect(backspaceEmptyRow([text('x'), tally], 't', 'a')).toBeNull();
    expect(backspaceEmptyRow([text('x'), sum], 's', 'b')).toBeNull();
  });

  it('removes an emptied segment unless it is the only one', () => {
    const list = aChecklist('x', ['']);
    expect(backspaceEmptyRow([list], 'x', 'x0')).toBeNull();
    expect(backspaceEmptyRow([text('t', 'abc'), list], 'x', 'x0')).toEqual({
      segments: [text('t', 'abc')],
      focus: 'seg:t',
      end: 3,
    });
    expect(backspaceEmptyText([text('t'), aChecklist('x', ['a', 'bc'])], 't')).toMatchObject({
      focus: 'item:x1',
      end: 2,
    });
    expect(backspaceEmptyText([place, text('t')], 't')).toEqual({ segments: [place], focus: null });
    expect(backspaceEmptyText([text('t')], 't')).toBeNull();
    expect(backspaceEmptyText([place, text('t')], 'gone')).toBeNull();
  });
});

describe('dropEmptyParts', () => {
  const drop = (...segments: Segment[]) =>
    dropEmptyParts(frozen(aNote('a', { segments })), ['x']).segments;

  it('keeps what was written', () => {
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

  it('keeps the lists that nobody has filled in yet', () => {
    const later = aChecklist('later', ['']);
    expect(drop(text('t'), aChecklist('x', ['']), later)).toEqual([later]);
  });

  it('returns a tidy note itself', () => {
    const block = frozen(aNote('a', { segments: [text('t')] }));
    expect(dropEmptyParts(block, ['t'])).toBe(block);
  });
});

it('opens a note at its first field', () => {
  expect(firstContentKey([place, timeline(['', 'a']), text('t')])).toBe('label:line0');
  expect(firstContentKey([place])).toBeNull();
});
