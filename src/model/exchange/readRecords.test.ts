import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { EMPTY_DATA, PAGE_ONLY_KINDS, ROW_KINDS } from '@/model/kinds';
import { makeBlock } from '@/model/notes/makeBlock';
import { sampleData } from '@/model/pages/sampleData';
import type { ListItem, PageColor, Segment, SegmentKind } from '@/model/records';
import { frozen } from '@/testing/notes';
import { isId, isPhotoName } from './checkValues';
import { readBlock, readPage } from './readRecords';
import { choiceOf, optional, record } from './shape';

const note = { ...makeBlock('checklist', '2027-01-31', 1), title: 'Packing' };
const page = { id: 'p1', title: '', subtitle: '', createdAt: 1, updatedAt: 2, blockIds: ['a'] };
const photo = { id: 's1', type: 'photo', file: 'a.jpg', width: 4, height: 3 };
const shared = { id: 'x', mine: true, role: 'owner', with: ['Ada'], version: 1, sent: '' };

describe('ids and photo names', () => {
  it('accepts ids such as "toString", but none that could change a prototype', () => {
    expect(['toString', 'a-b_C9', 'x'.repeat(64)].every(isId)).toBe(true);
    expect(['__proto__', 'constructor', 'prototype', '', 'x'.repeat(65), 'a b', 7].some(isId)).toBe(
      false,
    );
  });

  it('keeps photos inside their folder', () => {
    expect(isPhotoName('m1-a_B.jpg')).toBe(true);
    expect(['../a.jpg', 'a/b.jpg', 'a.png', '.jpg', 'a.jpg\n'].some(isPhotoName)).toBe(false);
  });
});

const readSegment = (segment: unknown) => readBlock({ ...note, segments: [segment] })?.segments[0];

describe('valid records', () => {
  const id = fc.stringMatching(/^[\w-]{1,64}$/).filter(isId);
  const text = fc.string({ unit: 'binary' });
  const number = fc.double({ min: -99_999, max: 99_999, noNaN: true });
  const day = fc.constantFrom('2027-01-31', '2028-02-29', '0999-12-31');
  const time = fc.nat(2 ** 45);
  const flag = fc.boolean();
  const optionally = <T, O>(
    needed: { [M in keyof T]: fc.Arbitrary<T[M]> },
    others: { [M in keyof O]: fc.Arbitrary<O[M]> },
  ) => fc.record({ ...needed, ...others }, { requiredKeys: Object.keys(needed) as never });
  const rows = <T>(members: { [M in keyof T]: fc.Arbitrary<T[M]> }) =>
    fc.array(fc.record({ id, text, ...members }), { maxLength: 3 });
  const side = fc.record({ title: text, items: rows({}) });
  const size = fc.integer({ min: 1, max: 9999 });
  const file = fc.stringMatching(/^[\w-]{1,9}\.jpg$/);
  const typed = { smartFormatOptOut: flag };
  const listItems = fc.array(optionally({ id, text }, { done: flag, writtenOn: day }), {
    maxLength: 3,
  });

  /** For each kind of segment, its required and its optional fields. */
  const members: Readonly<Record<SegmentKind, readonly [needed: object, others: object]>> = {
    text: [{ text }, typed],
    checklist: [{ items: listItems }, typed],
    bullets: [{ items: listItems }, typed],
    numbered: [{ items: listItems }, typed],
    timeline: [{ items: rows({ label: text }) }, typed],
    log: [{ items: rows({ time: text }) }, typed],
    tally: [{ items: rows({ count: number }) }, typed],
    sum: [{ items: rows({ amount: text }) }, { split: fc.integer({ min: 1, max: 50 }), ...typed }],
    location: [
      { name: text, address: text },
      {
        latitude: fc.integer({ min: -90, max: 90 }),
        longitude: fc.integer({ min: -180, max: 180 }),
      },
    ],
    link: [{ url: text }, { title: text, image: text }],
    photo: [
      { file, width: size, height: size },
      { caption: text, asks: fc.array(text) },
    ],
    heading: [{ level: fc.constantFrom(1, 2), text }, {}],
    divider: [{}, {}],
    table: [{ items: fc.array(fc.record({ id, cells: fc.array(text, { maxLength: 4 }) })) }, {}],
    callout: [{ text }, {}],
    toggle: [{ title: text, text }, {}],
    columns: [{ left: side, right: side }, {}],
    quote: [{ text, who: text }, {}],
    sketch: [
      {
        aspect: fc.double({ min: 0, max: 10, noNaN: true }),
        strokes: fc.array(
          fc.record({
            ink: fc.constantFrom('charcoal', 'blue', 'red'),
            width: fc.nat(99),
            points: fc.array(number),
          }),
        ),
      },
      {},
    ],
  };
  const segment = fc.oneof(
    ...Object.entries(members).map(([type, [needed, others]]) =>
      optionally({ id, type: fc.constant(type), ...needed }, others),
    ),
  ) as fc.Arbitrary<Segment>;
  const share = optionally(
    { id: text, mine: flag, role: fc.constantFrom('owner', 'edit', 'view'), with: fc.array(text) },
    { from: text, edits: fc.array(text), removedBy: fc.dictionary(id, text), account: text },
  ).map((info) => ({ ...info, version: 1, sent: '' }));

  it('any note is returned as the same object', async () => {
    const notes = optionally(
      {
        ...{ id, dayKey: day, createdAt: time, updatedAt: time, title: text },
        ...{ segments: fc.array(segment), saved: flag },
      },
      {
        ...{ titlePlaceholder: text, pageId: id, movedTo: id, pinned: flag },
        ...{ scheduleId: text, standalone: flag, fromPage: text, shared: share },
      },
    );
    await fc.assert(
      fc.property(notes, (made) => {
        const value = frozen(JSON.parse(JSON.stringify(made)));
        expect(readBlock(value)).toBe(value);
      }),
    );
  });

  it('any page is returned as the same object', async () => {
    const date = optionally(
      { start: fc.constant('2027-01-31'), showOnToday: flag, liveActivity: flag, remind: flag },
      { end: fc.constant('2028-02-29'), from: fc.constant('09:30'), countdown: flag },
    );
    const pages = optionally(
      { id, title: text, subtitle: text, createdAt: time, updatedAt: time, blockIds: fc.array(id) },
      {
        ...{ pinned: flag, shade: text, date, titleHintOff: flag, emoji: text, locked: flag },
        color: fc.constantFrom('blue', 'red', 'green', 'purple', 'orange', 'teal'),
        ...{ tags: fc.array(text), folder: text, folders: fc.array(text), shared: share },
        coverPhoto: fc.record({ file, width: size, height: size }),
      },
    );
    await fc.assert(
      fc.property(pages, (made) => {
        const value = frozen(JSON.parse(JSON.stringify(made)));
        expect(readPage(value)).toBe(value);
      }),
    );
  });

  it('include new notes of every kind, and all sample data', () => {
    const kinds = ['text', 'link', ...ROW_KINDS, ...PAGE_ONLY_KINDS] as const;
    const made = kinds.map((kind) => makeBlock(kind, '2027-01-31', 1));
    const { blocks, pages } = sampleData(EMPTY_DATA, '2027-01-31', 1e12);
    for (const block of [...made, ...Object.values(blocks)]) expect(readBlock(block)).toBe(block);
    for (const sample of Object.values(pages)) expect(readPage(sample)).toBe(sample);
  });

  it('include notes of earlier versions, and unknown fields of later ones', () => {
    const { updatedAt: _, ...early } = note;
    const late = { ...note, mood: 'calm', segments: [{ ...note.segments[0], level: 7, hue: 3 }] };
    expect(readBlock(early)).toEqual({ ...early, updatedAt: early.createdAt });
    expect(readBlock(late)).toEqual({ ...late, segments: [{ ...note.segments[0], hue: 3 }] });
  });
});

describe('invalid data', () => {
  it.each([
    ['no kind', { id: 'a' }],
    ['the name of an object’s method as its kind', { id: 'a', type: 'toString' }],
    ['a row that is null', { id: 'a', type: 'bullets', items: [null] }],
    [
      'a number from 1e999',
      { id: 'a', type: 'tally', items: [{ id: 'b', text: '', count: 1 / 0 }] },
    ],
    ['a number as text', { id: 'a', type: 'tally', items: [{ id: 'b', text: '', count: '1' }] }],
    ['five cells', { id: 'a', type: 'table', items: [{ id: 'b', cells: ['', '', '', '', ''] }] }],
    ['an unknown ink', { id: 'a', type: 'sketch', aspect: 1, strokes: [{ ink: 'x', width: 1 }] }],
  ])('makes a note unreadable whose segment has %s', (_, segment) => {
    expect(readSegment(segment)).toBe(undefined);
  });

  const row = { id: 'b', text: 'Milk' };
  it.each<[string, object, object]>([
    ['a photo without area', { ...photo, width: 0 }, { ...photo, width: 1 }],
    ['requests for a photo that are no names', { ...photo, asks: [1] }, photo],
    [
      'a sketch that is much too tall',
      { id: 'a', type: 'sketch', aspect: 1e9, strokes: [] },
      { id: 'a', type: 'sketch', aspect: 10, strokes: [] },
    ],
    [
      'a sketch with a stroke far outside the paper',
      {
        ...{ id: 'a', type: 'sketch', aspect: 1 },
        strokes: [{ ink: 'red', width: 3, points: [5, 1e300] }],
      },
      {
        ...{ id: 'a', type: 'sketch', aspect: 1 },
        strokes: [{ ink: 'red', width: 3, points: [5, 1e5] }],
      },
    ],
    [
      'a count that could become infinite',
      { id: 'a', type: 'tally', items: [{ ...row, count: 1e308 }] },
      { id: 'a', type: 'tally', items: [{ ...row, count: Number.MAX_SAFE_INTEGER }] },
    ],
    [
      'a text that claims to have rows',
      { id: 'a', type: 'text', text: '', items: 5 },
      { id: 'a', type: 'text', text: '' },
    ],
    [
      'a row with members of other kinds',
      { id: 'a', type: 'checklist', items: [{ ...row, label: {}, time: 'x', count: 3 }] },
      { id: 'a', type: 'checklist', items: [row] },
    ],
    [
      'the names of an object’s methods',
      { id: 'a', type: 'checklist', items: [{ ...row, toString: 'x', valueOf: 1 }] },
      { id: 'a', type: 'checklist', items: [row] },
    ],
  ])('is repaired in %s', (_, segment, mended) => {
    expect(readSegment(segment)).toStrictEqual(mended);
  });

  it.each([{ dayKey: '2027-02-29' }, { createdAt: Number.NaN }, { segments: {} }, { title: 7 }])(
    'makes a note with %o unreadable',
    (wrong) => {
      expect(readBlock({ ...note, ...wrong })).toBe(undefined);
    },
  );

  it.each([{ pageId: '__proto__' }, { pinned: null }, { shared: { ...shared, with: 'Ada' } }])(
    'is left out of a note with %o',
    (wrong) => {
      expect(readBlock({ ...note, ...wrong })).toStrictEqual(note);
    },
  );

  const date = { showOnToday: true, liveActivity: false, remind: false };
  it.each([
    { color: 'pink' },
    { coverPhoto: { ...photo, file: '../a.jpg' } },
    { date: { ...date, start: '2027-02-02', end: '2027-02-01' } },
  ])('is left out of a page with %o', (wrong) => {
    expect(readPage({ ...page, ...wrong })).toStrictEqual(page);
  });

  it('becomes a valid time', () => {
    const times = (value: number) => readPage({ ...page, createdAt: -value, updatedAt: value });
    const { createdAt = -1, updatedAt = 0 } = times(1e300) ?? {};
    expect([createdAt, new Date(updatedAt).getUTCFullYear()]).toEqual([0, 9999]);
    expect(times(1 / 0)).toBe(undefined);
  });
});

it('doesn’t compile without a rule for each field of a record', () => {
  const text = { read: (value: unknown) => (typeof value === 'string' ? value : undefined) };
  const flag = optional({ read: (value: unknown) => (value === true ? true : undefined) });
  // @ts-expect-error: `done` is forgotten.
  record<ListItem>({ id: text, text });
  // @ts-expect-error: no item has a label.
  record<ListItem>({ id: text, text, done: flag, label: text });
  // @ts-expect-error: a text is no tick.
  record<ListItem>({ id: text, text, done: optional(text) });
  // @ts-expect-error: an item needs its text.
  record<ListItem>({ id: text, text: optional(text), done: flag });
  // @ts-expect-error: most colours are forgotten.
  record<{ readonly color: PageColor }>({ color: choiceOf('blue', 'red') });
});
