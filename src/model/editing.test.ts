import { describe, expect, it } from 'vitest';
import { aChecklist, aNote, frozen } from '@/testing/notes';
import { backspaceEmptyRow, backspaceEmptyText, dropEmptyParts, returnInRow } from './editing';
import { firstContentKey } from './focusKeys';
import { continueList, setListKind } from './listSegments';
import { makePageSegment } from './makeBlock';
import type { Segment } from './records';
import { settleTypedTimes } from './settleTypedTimes';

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
    const outcome = returnInRow([aChecklist('x', ['a', 'b', '']), place], 'x', 'x2');
    expect(kinds(outcome?.segments)).toEqual(['checklist', 'text', 'location']);
    expect(outcome?.segments[0]).toEqual(aChecklist('x', ['a', 'b']));
    expect(outcome?.focus).toBe(`seg:${outcome?.segments[1]?.id}`);
  });

  it('replaces a list that holds nothing else', () => {
    expect(kinds(returnInRow([aChecklist('x', [''])], 'x', 'x0')?.segments)).toEqual(['text']);
  });

  it('starts the next row under the one with the caret', () => {
    const outcome = returnInRow([timeline(['', 'a'], ['', 'b'])], 'line', 'line0');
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
    dropEmptyParts(frozen(aNote('a', { segments }))).segments;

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

  it('returns a tidy note itself', () => {
    const block = frozen(aNote('a', { segments: [text('t')] }));
    expect(dropEmptyParts(block)).toBe(block);
  });
});

describe('lists', () => {
  it('change their kind with their items', () => {
    const list = aChecklist('x', ['✓ a']);
    const bullets = setListKind(list, 'bullets');
    expect(bullets).toEqual({ id: 'x', type: 'bullets', items: [{ id: 'x0', text: 'a' }] });
    expect(setListKind(bullets, 'checklist')).toEqual(aChecklist('x', ['a']));
    expect(setListKind(place, 'bullets')).toBe(place);
  });

  it('go on after the focused item', () => {
    const list = frozen(aChecklist('x', ['a', '']));
    const next = continueList(list, 'checklist', 'x0');
    expect(next?.segment).toMatchObject({
      items: [{ id: 'x0' }, { id: next?.focusId, done: false }, { id: 'x1' }],
    });
    expect(continueList(list, 'checklist', 'x1')).toEqual({ segment: list, focusId: 'x1' });
    expect(continueList(list, 'bullets', 'x0')).toBeNull();
    expect(continueList(list, 'checklist', '')).toBeNull();
  });
});

it('opens a note at its first field', () => {
  expect(firstContentKey([place, timeline(['', 'a']), text('t')])).toBe('label:line0');
  expect(firstContentKey([place])).toBeNull();
});

describe('settleTypedTimes', () => {
  it('reads each typed time after the row before, and leaves the others', () => {
    const block = frozen(
      aNote('a', { segments: [timeline(['08:00', ''], ['9:30', ''], ['10', ''], ['9pm', ''])] }),
    );
    const settled = settleTypedTimes(block, new Set(['line1', 'line2']), noon, '12');
    expect(settled.segments).toEqual([
      timeline(['08:00', ''], ['09:30', ''], ['10', ''], ['9pm', '']),
    ]);
    expect(settled.updatedAt).toBe(block.updatedAt);
    expect(settleTypedTimes(block, new Set(['line0', 'x0']), noon, '12')).toBe(block);
  });

  it.each([
    [
      ['9:00', '14:00'],
      ['09:00', '14:00'],
    ],
    [
      ['12:30', '3:15', '19:00'],
      ['12:30', '15:15', '19:00'],
    ],
  ])('reads %j in the clock it is typed in, as long as that runs forward', (labels, settled) => {
    const rows = (all: readonly string[]) => timeline(...all.map((label) => [label, ''] as const));
    const block = frozen(aNote('a', { segments: [rows(labels)] }));
    const typed = new Set(labels.map((_, index) => `line${index}`));
    expect(settleTypedTimes(block, typed, noon, '12').segments).toEqual([rows(settled)]);
  });

  it('reads the times of a log as times that were', () => {
    const items = [
      { id: 'fed', time: '9:30', text: 'Fed' },
      { id: 'walk', time: '1:15', text: 'Walk' },
    ];
    const block = frozen(aNote('a', { segments: [{ id: 'log', type: 'log', items }] }));
    const afternoon = noon + 2 * 3_600_000;
    const [log] = settleTypedTimes(block, new Set(['fed', 'walk']), afternoon, '12').segments;
    expect(log?.type === 'log' && log.items.map((row) => row.time)).toEqual(['09:30', '13:15']);
  });
});
