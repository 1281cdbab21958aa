import { describe, expect, it } from 'vitest';
import { PAGE_ONLY_KINDS, ROW_KINDS } from '@/model/kinds';
import { makeBlock } from '@/model/notes/makeBlock';
import {
  isId,
  isPhotoName,
  validBlock,
  validBlockStrict,
  validPage,
  validPageStrict,
  validSegment,
  validSegmentStrict,
} from './checkRecords';

const note = { ...makeBlock('checklist', '2027-01-31', 1), title: 'Packing' };
const page = { id: 'p1', title: '', subtitle: '', createdAt: 1, updatedAt: 2, blockIds: ['a'] };
const photo = { id: 's1', type: 'photo', file: 'a.jpg', width: 4, height: 3 };
const shared = { id: 'x', mine: true, role: 'owner', with: ['Ada'], version: 1, sent: '' };

describe('ids and photo names', () => {
  it('accepts names that objects have by themselves, but none that could reach into one', () => {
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

describe('segments', () => {
  it('accepts every kind as the application makes it', () => {
    const kinds = ['text', 'link', ...ROW_KINDS, ...PAGE_ONLY_KINDS] as const;
    const made = kinds.flatMap((kind) => makeBlock(kind, '2027-01-31', 1).segments);
    expect(made.map(({ type }) => type)).toEqual(kinds);
    expect(made.filter((segment) => !validSegmentStrict(segment))).toEqual([]);
  });

  it.each([
    ['no kind', { id: 'a' }],
    ['a kind every object answers to', { id: 'a', type: 'toString' }],
    ['a row that is null', { id: 'a', type: 'bullets', items: [null] }],
    [
      'a number from 1e999',
      { id: 'a', type: 'tally', items: [{ id: 'b', text: '', count: 1 / 0 }] },
    ],
    ['a number as text', { id: 'a', type: 'tally', items: [{ id: 'b', text: '', count: '1' }] }],
    ['five cells', { id: 'a', type: 'table', items: [{ id: 'b', cells: ['', '', '', '', ''] }] }],
    ['an unknown ink', { id: 'a', type: 'sketch', aspect: 1, strokes: [{ ink: 'x', width: 1 }] }],
  ])('refuses %s', (_, segment) => {
    expect(validSegment(segment)).toBe(false);
  });

  it.each([
    ['a photo without area', { ...photo, width: 0 }],
    ['requests for a photo that are no names', { ...photo, asks: [1] }],
    ['a sketch without end', { id: 'a', type: 'sketch', aspect: 1e9, strokes: [] }],
    ['a text that claims to have rows', { id: 'a', type: 'text', text: '', items: 5 }],
  ])('refuses %s only when strict', (_, segment) => {
    expect([validSegment(segment), validSegmentStrict(segment)]).toEqual([true, false]);
  });
});

describe('notes and pages', () => {
  it('lets members of a later version through', () => {
    expect(validBlockStrict({ ...note, mood: 'calm', shared })).toBe(true);
    expect(validPageStrict({ ...page, mood: 'calm', shared })).toBe(true);
  });

  it.each([
    { dayKey: '2027-02-29' },
    { createdAt: Number.NaN },
    { segments: {} },
    { pageId: '__proto__' },
    { pinned: null },
  ])('refuses a note with %o', (wrong) => {
    expect(validBlock({ ...note, ...wrong })).toBe(false);
  });

  it.each([
    { blockIds: ['a', ''] },
    { color: 'pink' },
    {
      date: {
        start: '2027-02-02',
        end: '2027-02-01',
        showOnToday: true,
        liveActivity: false,
        remind: false,
      },
    },
    {
      date: {
        start: '2027-02-02',
        from: '24:00',
        showOnToday: true,
        liveActivity: false,
        remind: false,
      },
    },
  ])('refuses a page with %o', (wrong) => {
    expect(validPage({ ...page, ...wrong })).toBe(false);
  });

  it('refuses repeated ids and broken share marks only when strict', () => {
    const [segment] = note.segments;
    for (const wrong of [
      { segments: [segment, segment] },
      { shared: { ...shared, with: 'Ada' } },
    ]) {
      const value = { ...note, ...wrong };
      expect([validBlock(value), validBlockStrict(value)]).toEqual([true, false]);
    }
    for (const wrong of [{ blockIds: ['a', 'a'] }, { coverPhoto: { ...photo, height: 0 } }]) {
      const value = { ...page, ...wrong };
      expect([validPage(value), validPageStrict(value)]).toEqual([true, false]);
    }
  });
});
