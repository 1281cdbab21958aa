import { describe, expect, it } from 'vitest';
import { aNote, aPage, aShare, frozen, noteData } from '@/testing/notes';
import { recoverNotesData } from './recoverNotes';

const DAY = '2026-03-02';
const recover = (data: unknown) => recoverNotesData(frozen(data));

describe('recoverNotesData', () => {
  it('returns whole notes as they are', () => {
    const data = noteData([aNote('a'), aNote('b', { pageId: 'p' })], [aPage('p')]);
    expect(recover(data)).toEqual({ data, dropped: 0 });
    expect(recover(data)?.data.pages.p).toBe(data.pages.p);
  });

  it('rejects data without the structure of notes', () => {
    for (const data of [null, [], { blocks: {} }, { blocks: {}, days: [] }]) {
      expect(recover(data)).toBeNull();
    }
    expect(recover({ blocks: {}, days: {} })?.data.pages).toEqual({});
  });

  it('drops and counts invalid notes, and those under another id', () => {
    const blocks = JSON.parse(`{"__proto__": ${JSON.stringify(aNote('x'))}, "a": null}`);
    const data = { blocks: { ...blocks, c: aNote('b') }, days: {}, pages: { p: {} } };
    expect(recover({ ...data, blocks })).toMatchObject({ dropped: 3 });
    expect(recover(data)?.data).toEqual({ blocks: {}, days: {}, pages: {} });
  });

  it('keeps each note in the first list that contains it', () => {
    const blocks = { a: aNote('a'), b: aNote('b'), toString: aNote('toString') };
    const days = {
      [DAY]: ['b', 'valueOf', 'a', 'b', 7],
      '2026-03-01': ['a'],
      '2026-02-30': ['toString'],
    };
    expect(recover({ blocks, days })?.data.days).toEqual({ [DAY]: ['b', 'a', 'toString'] });
  });

  it('updates the day of a note to that of the list that contains it', () => {
    const data = recover({ blocks: { a: aNote('a') }, days: { '2026-03-01': ['a'] } })?.data;
    expect(data).toEqual(noteData([aNote('a', { dayKey: '2026-03-01' })]));
  });

  it('puts a note on its page, or on its day if the page is missing', () => {
    const blocks = {
      listed: aNote('listed', { pageId: 'p' }),
      stray: aNote('stray', { pageId: 'p' }),
      lost: aNote('lost', { pageId: 'gone' }),
      other: aNote('other'),
    };
    const pages = { p: aPage('p', { blockIds: ['other', 'listed', 'listed'] }) };
    const data = recover({ blocks, days: { [DAY]: ['listed'] }, pages })?.data;
    expect(data?.pages.p?.blockIds).toEqual(['listed', 'stray']);
    expect(data?.days).toEqual({ [DAY]: ['lost', 'other'] });
    expect(data?.blocks.lost).toEqual(aNote('lost'));
  });

  it('lists notes on their day, except those shown elsewhere', () => {
    const blocks = {
      mine: aNote('mine', { shared: aShare() }),
      received: aNote('received', { shared: aShare({ mine: false }) }),
      kept: aNote('kept', { saved: true, standalone: true }),
    };
    for (const ids of [[], ['received', 'mine']]) {
      expect(recover({ blocks, days: { [DAY]: ids } })?.data.days).toEqual({ [DAY]: ['mine'] });
    }
  });
});
