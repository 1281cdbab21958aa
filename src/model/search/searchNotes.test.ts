import { describe, expect, it } from 'vitest';
import type { Block, Segment } from '@/model/records';
import { setClockPref } from '@/model/time/clockTime';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { updateBlock } from '../notes/noteOperations';
import { rangesFor, withMatchInSight } from './excerpt';
import { searchNotes } from './searchNotes';

const text = (...lines: string[]): Segment => ({ id: 't', type: 'text', text: lines.join('\n') });
const photo: Segment = { id: 'p', type: 'photo', file: 'a.jpg', width: 1, height: 1 };
const saying = (...lines: string[]) => noteData([aNote('note', { segments: [text(...lines)] })]);
const idsIn = (blocks: readonly Block[], query: string, filter?: string) =>
  searchNotes(noteData(blocks), query, undefined, filter).map(({ block }) => block.id);

/** The excerpt of a result, with the highlighted parts in brackets. */
function shown(data: ReturnType<typeof noteData>, query: string): string | undefined {
  const [hit] = searchNotes(data, query);
  return hit?.matches.reduceRight(
    (marked, { start, end }) =>
      `${marked.slice(0, start)}[${marked.slice(start, end)}]${marked.slice(end)}`,
    hit.excerpt,
  );
}

describe('a search', () => {
  it.each([
    ['cafe', 'Ein Café', 'Ein [Café]'],
    ['  CAFÉ', 'Ein Cafe\u0301 am Eck', 'Ein [Cafe\u0301] am Eck'],
    ['af', 'Café, Affe', 'C[af]é, [Af]fe'],
    ['하', '그는 한국에 산다', '그는 [한]국에 산다'],
    ['국에', '한국에', '한[국에]'],
    ['한', '하나', '[하나]'],
    ['한', '\u1112\u1161\u11ab국', '[\u1112\u1161\u11ab]국'],
    ['ss', 'Große Straße', 'Gro[ß]e Stra[ß]e'],
    ['👩', 'Hallo 👩‍🚀!', 'Hallo [👩‍🚀]!'],
    ['call anna', '**Call** ~~Anna~~ now', '[Call] [Anna] now'],
  ])('for "%s" marks in "%s" whole characters', (query, line, marked) => {
    expect(shown(saying(line), query)).toBe(marked);
  });

  it('finds words on several lines, and shows the first line with one of them', () => {
    const data = saying('Bread', 'Some eggs', 'Oat milk');
    expect(shown(data, 'milk egg')).toBe('Some [egg]s');
    expect(shown(data, 'milk tea')).toBeUndefined();
  });

  it('finds times as the phone writes them, also once its clock has changed', () => {
    const data = noteData([
      aNote('day', {
        segments: [
          { id: 's', type: 'timeline', items: [{ id: 'r', label: '19:00', text: 'Tea' }] },
        ],
      }),
    ]);
    expect(shown(data, '7:00')).toBe('[7:00] PM Tea');
    setClockPref('24');
    expect([shown(data, '7:00'), shown(data, '19:00')]).toEqual([undefined, '[19:00] Tea']);
    setClockPref('12');
  });

  it('shortens a long line around the match, never within a character', () => {
    const at = (index: number, length: number, before = 'a') =>
      saying(`${before.repeat(index / before.length)}xyz`.padEnd(length, 'b'));
    const found = (data: ReturnType<typeof noteData>) => searchNotes(data, 'xyz')[0]?.excerpt;
    expect(found(at(200, 300))).toBe(`…${'a'.repeat(30)}xyz${'b'.repeat(87)}…`);
    expect(found(at(100, 130))).toBe(`…${'a'.repeat(30)}xyz${'b'.repeat(27)}…`);
    expect(found(at(220, 400, '👩‍🚀'))).toMatch(/^…(👩‍🚀){6}xyzb+…$/u);
    expect(found(at(200, 300, 'ß'))).toMatch(/^…ß{30}xyzb{87}…$/);
  });

  it('accepts any query', () => {
    const data = saying('Milk and ́ eggs');
    const long = Array.from({ length: 2500 }, (_, index) => `w${index}`).join(' ');
    expect(searchNotes(data, '   ')).toEqual([]);
    expect(searchNotes(data, '\u0301')).toEqual([]);
    expect(searchNotes(data, long)).toEqual([]);
    expect(searchNotes(saying(long), long)).toHaveLength(1);
  });
});

it('sorts results by day, latest first, and those with a match in the title first within a day', () => {
  const milk = { segments: [text('milk')] };
  const blocks = [
    aNote('old', { ...milk, dayKey: '2024-01-01', title: 'Milk' }),
    aNote('body', { ...milk, createdAt: 5 }),
    aNote('newer', { ...milk, createdAt: 6 }),
    aNote('title', { title: 'Milk', segments: [text('', 'Oats')] }),
    aNote('late', { ...milk, dayKey: '2026-03-03' }),
    aNote('page', { ...milk, pageId: 'p' }),
    aNote('stub', { title: 'Milk', movedTo: 'p' }),
  ];
  expect(idsIn(blocks, 'milk')).toEqual(['late', 'title', 'newer', 'body', 'old']);
  const hits = searchNotes(noteData(blocks), 'milk', 2);
  expect(hits.map(({ excerpt, matches }) => [excerpt, matches.length])).toEqual([
    ['milk', 1],
    ['Oats', 0],
  ]);
});

it('can be limited to one kind of notes', () => {
  const blocks = [
    aNote('list', { segments: [aChecklist('l', ['Milk'])], saved: true }),
    aNote('site', { segments: [text('see WWW.example.org')], pinned: true }),
    aNote('name', { title: 'www.example.org', segments: [text('example.org')] }),
    aNote('photo', { segments: [photo] }),
    aNote('empty', { saved: true }),
  ];
  const filters = ['checklists', 'links', 'photos', 'saved', 'pinned', 'constructor'];
  expect(filters.map((filter) => idsIn(blocks, ' ', filter))).toEqual([
    ['list'],
    ['site'],
    ['photo'],
    ['list'],
    ['site'],
    [],
  ]);
  expect(idsIn(blocks, 'example', 'links')).toEqual(['site']);
});

it('finds new text at once, and no deleted text', () => {
  const many = Array.from({ length: 600 }, (_, index) => aNote(`n${index}`, { title: 'Tea' }));
  const before = noteData(many);
  expect(searchNotes(before, 'coffee')).toEqual([]);
  const after = updateBlock(before, 'n7', (note) => ({ ...note, title: 'Coffee' }), 2);
  expect(searchNotes(after, 'coffee').map(({ block }) => block.id)).toEqual(['n7']);
  expect(searchNotes(after, 'tea', 1000)).toHaveLength(599);
});

it('shortens the start of an excerpt that would cut off the match', () => {
  const line = `${'a'.repeat(80)}xyz and xyz`;
  const seen = withMatchInSight({ excerpt: line, matches: rangesFor(line, ['xyz']) });
  expect(seen.excerpt).toBe(`…${'a'.repeat(30)}xyz and xyz`);
  expect(seen.matches.map(({ start, end }) => seen.excerpt.slice(start, end))).toEqual([
    'xyz',
    'xyz',
  ]);
});
