import { describe, expect, it } from 'vitest';
import { EMPTY_DATA } from '@/model/kinds';
import type { Block, Segment } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { endShare } from '@/sharing/applyDoc';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { finishEvents } from './finishEvents';
import { baselineSeen, funEvents } from './funEvents';
import { openEvents } from './openEvents';
import { changedMind, undoQuip } from './undoFun';
import { wrapEvents } from './wrapEvents';

const keys = (events: readonly { readonly key: string }[]) => events.map(({ key }) => key);
const at = (local: string) => new Date(local);
const NOON = at('2026-03-02T12:00');

const notes = (count: number, dayKey = '2026-02-01') =>
  Array.from({ length: count }, (_, index) => aNote(`${dayKey}-${index}`, { dayKey }));

describe('notes and pages', () => {
  const week = Array.from({ length: 6 }, (_, back) => addDays('2026-12-31', -back)).flatMap((day) =>
    notes(1, day),
  );

  it.each([
    ['the first note', [], notes(1), NOON, ['first-note']],
    ['a hundredth', notes(99), notes(100), NOON, ['note-100']],
    ['one more than that', notes(100), notes(101), NOON, []],
    [
      'a seventh day, early on New Year',
      week,
      [...week, ...notes(1, '2027-01-01')],
      at('2027-01-01T05:30'),
      ['streak-7:2027-01-01', 'early:2027-01-01', 'new-year:2027-01-01'],
    ],
    ['a Friday evening', notes(1), notes(2), at('2026-03-06T17:00'), ['weekend:2026-03-06']],
  ])('shows a toast for %s', (_, before, after, now, expected) => {
    expect(keys(funEvents(noteData(before), noteData(after), now))).toEqual(expected);
  });

  it('counts milestones that were reached earlier as seen', () => {
    const data = noteData(notes(150), [aPage('p')]);
    expect(baselineSeen(data)).toEqual(['first-note', 'note-100', 'first-page']);
    expect(keys(funEvents(EMPTY_DATA, data, NOON))).toEqual(baselineSeen(data));
  });
});

it('shows no toast for what other members did', () => {
  const shared = (version: number) =>
    ({ id: 's', mine: false, role: 'edit', with: [], version, sent: '' }) as const;
  const trip = (version: number, amount: string) =>
    noteData(
      [aNote('a', { pageId: 'trip', segments: [bill(amount)] })],
      [aPage('trip', { shared: shared(version) })],
    );
  expect(keys(funEvents(EMPTY_DATA, trip(1, '900'), NOON))).toEqual([]);
  expect(keys(funEvents(trip(1, '900'), trip(2, '1200'), NOON))).toEqual([]);
  expect(keys(funEvents(trip(1, '900'), trip(1, '1200'), NOON))).toEqual(['big-spender']);
  const ended = endShare(trip(1, '900'), { kind: 'page', localId: 'trip' });
  expect(keys(funEvents(trip(1, '900'), ended, NOON))).toEqual([]);
  const list = { ...EMPTY_DATA, blocks: { n: aNote('n', { shared: shared(1) }) } };
  const kept = endShare(list, { kind: 'note', localId: 'n' });
  expect(keys(funEvents(list, kept, NOON))).toEqual([]);
});

const text = (words: string): Segment => ({ id: 's', type: 'text', text: words });
const cups = (label: string, count: number): Segment => ({
  id: 's',
  type: 'tally',
  items: [{ id: 'r', text: label, count }],
});
const bill = (...amounts: string[]): Segment => ({
  id: 's',
  type: 'sum',
  items: amounts.map((amount, index) => ({ id: `${index}`, text: '', amount })),
});

it.each([
  [text(''), text('HELLO!!'), ['hello']],
  [text(''), text('hello there'), []],
  [text(''), text('Call Mum, **happy birthday**!'), ['birthday:2026-03-02']],
  [text(''), text('unhappy birthdays'), []],
  [text(''), text('BUY MORE CAKE'), ['caps']],
  [text(''), text('12345678 90'), []],
  [cups('Flat whites', 4), cups('Flat whites', 5), ['coffee-5']],
  [cups('Decoffeed', 4), cups('Decoffeed', 5), []],
  [cups('Coffee', 5), cups('Coffee', 6), []],
  [bill('900', '$100'), bill('900', '$100.50'), ['big-spender']],
])('answers %j becoming %j with %j', (was, is, expected) => {
  const withSegment = (segment: Segment) => noteData([aNote('a', { segments: [segment] })]);
  const edited = { editedBlockId: 'a' };
  expect(keys(funEvents(withSegment(was), withSegment(is), NOON, edited))).toEqual(expected);
});

describe('a finished checklist', () => {
  const list = (items: number, done: number): Block => {
    const texts = Array.from({ length: items }, (_, index) => (index < done ? '✓ x' : 'x'));
    return aNote('a', { segments: [aChecklist('l', texts)] });
  };
  /** Ticks one item after the other, `seconds` apart. */
  function finish(items: number, seconds: number, theme = 'cat'): string[] {
    const listTicks = new Map<string, number>();
    return Array.from({ length: items }, (_, done) => {
      const now = 1000 * seconds * done;
      return finishEvents(list(items, done), list(items, done + 1), { now, listTicks, theme });
    }).flatMap(keys);
  }

  it('is praised for speed, then for length', () => {
    expect(finish(3, 2)).toEqual(['speedrun']);
    expect(finish(3, 3)).toEqual(['tie-in-gamer']);
    expect(finish(3, 3, 'gamer')).toEqual([]);
    expect(finish(2, 1)).toEqual(['tie-in-gamer']);
    expect(finish(10, 1)).toEqual(['big-list']);
  });
});

it.each([
  ['2026-12-20', 'cat', 'off', 'The Christmas theme is here for 6 days, in Settings › Theme'],
  ['2026-12-25', 'cat', 'off', 'The Christmas theme is here today, in Settings › Theme'],
  ['2026-12-20', 'christmas', 'off', undefined],
  ['2026-12-20', 'cat', 'seasonal', undefined],
  ['2026-10-20', 'cat', 'off', undefined],
  ['2027-02-10', 'cat', 'off', 'The Lunar New Year theme is here for 11 days, in Settings › Theme'],
  ['2027-02-10', 'ramadan', 'off', undefined],
  ['2028-02-29', 'cat', 'off', 'Bonus day! Use it wisely ✨'],
])('on %s in %s, mixed %s, says %s', (day, theme, mix, message) => {
  expect(openEvents(at(`${day}T09:00`), null, { theme, mix })[0]?.message).toBe(message);
});

it('celebrates the anniversary of the installation', () => {
  const worn = { theme: 'ruvo', mix: 'seasonal' };
  const yearAgo = NOON.getTime() - 365 * 86_400_000;
  expect(keys(openEvents(NOON, yearAgo, worn))).toEqual(['year-1']);
  expect(openEvents(NOON, yearAgo + 1, worn)).toEqual([]);
});

it('shows a toast once the last row of today’s run sheet has begun', () => {
  const items = ['09:00', '11:30'].map((label) => ({ id: label, label, text: '' }));
  const data = noteData([
    aNote('a', { segments: [{ id: 't', type: 'timeline', items }] }),
    aNote('short', { segments: [{ id: 'u', type: 'timeline', items: items.slice(1) }] }),
  ]);
  expect(keys(wrapEvents(data, NOON))).toEqual(['wrap:t:2026-03-02']);
  expect(wrapEvents(data, at('2026-03-02T11:29'))).toEqual([]);
  expect(wrapEvents(data, at('2026-03-02T14:31'))).toEqual([]);
  expect(wrapEvents(data, at('2026-03-03T12:00'))).toEqual([]);
});

it('shows that toast once for an evening that goes on after midnight', () => {
  const items = ['19:00', '23:00-01:00'].map((label) => ({ id: label, label, text: '' }));
  const data = noteData([aNote('a', { segments: [{ id: 't', type: 'timeline', items }] })]);
  const night = ['2026-03-02T23:30', '2026-03-03T00:30'].flatMap((time) =>
    keys(wrapEvents(data, at(time))),
  );
  expect(night).toEqual(['wrap:t:2026-03-02', 'wrap:t:2026-03-02']);
});

it('shows a toast for some undos, and for two in a short time', () => {
  expect([undoQuip(0.25, 0), undoQuip(0.24, 0.5), undoQuip(0, 0.99)]).toEqual([
    null,
    'As you were',
    'Rewound ⏪',
  ]);
  expect(changedMind([0, 90_000], 90_000)?.message).toBe('Changed your mind? Happens.');
  expect(changedMind([0, 120_000], 120_000)).toBeNull();
});
