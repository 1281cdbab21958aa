import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { rawToVisible, toSpans, visibleText } from '@/model/text/inlineMarks';
import { aChecklist, frozen } from '@/testing/notes';
import { firstContentKey } from '../notes/focusKeys';
import { backspaceEmptyText } from '../notes/removeSegment';
import { backspaceEmptyRow, joinItem, returnInRow, splitItem } from './rowKeys';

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

const list = frozen([aChecklist('list', ['✓ Milk and **brown bread**', 'Eggs'])]);

/** The items after an edit, written as for `aChecklist`. */
const items = (outcome: ReturnType<typeof joinItem>) =>
  outcome?.segments.flatMap((segment) =>
    segment.type === 'checklist'
      ? segment.items.map(({ text, done }) => (done ? `✓ ${text}` : text))
      : [],
  );

describe('an item', () => {
  it.each([
    ['is cut where the caret is', 4, 4, ['✓ Milk', ' and **brown bread**', 'Eggs']],
    ['is cut within its bold words', 14, 15, ['✓ Milk and **brown**', '**bread**', 'Eggs']],
    ['is cut before words selected up to its end', 4, 20, ['✓ Milk', '', 'Eggs']],
    ['moves down whole from its start', 0, 0, ['', '✓ Milk and **brown bread**', 'Eggs']],
    ['is left to the next item at its end', 20, 20, undefined],
  ])('%s', (_, start, end, expected) => {
    expect(items(splitItem(list, 'list', 'list0', { start, end }))).toEqual(expected);
  });

  it.each([
    ['Milk and **brown bread**', 'Eggs'],
    ['Call **Anna**', '**Ben** at 3'],
  ])(
    '%j is joined with %j, with the styles of both and the caret between them',
    (first, second) => {
      const outcome = joinItem([aChecklist('list', [first, second])], 'list', 'list1');
      const [joined = ''] = items(outcome) ?? [];
      expect(visibleText(joined)).toBe(visibleText(first) + visibleText(second));
      expect(toSpans(joined).some(({ style }) => style === 'bold')).toBe(true);
      expect(outcome?.focus).toBe('item:list0');
      expect(rawToVisible(joined, outcome?.end ?? 0)).toBe(visibleText(first).length);
    },
  );

  it('stays where it is when it is the first', () => {
    expect(joinItem(list, 'list', 'list0')).toBeNull();
  });
});

it('opens a note at its first field', () => {
  expect(firstContentKey([place, timeline(['', 'a']), text('t')])).toBe('label:line0');
  expect(firstContentKey([place])).toBeNull();
});
