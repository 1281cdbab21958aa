import { describe, expect, it } from 'vitest';
import { makeTextSegment } from '@/model/notes/makeBlock';
import { openNotes } from '@/model/pages/openNotes';
import type { RunSheetEntry } from '@/surfaces/snapshots/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { liveEntries, liveNotificationPlan } from './liveRunSheet';
import { handoffFor, SPOTLIGHT_START, spotlightItems, spotlightPlan } from './spotlight';
import { coverWatch, parseWatchBody, parseWatchMessages, watchSnapshot } from './watchMessages';

const DAY = '2026-03-02';
const NOW = new Date(2026, 2, 2, 12).getTime();
const list = (texts: readonly string[], fields = {}) =>
  aNote('a', { segments: [aChecklist('l', texts)], ...fields });

describe('a run sheet on the lock screen', () => {
  const step = (text: string) => ({ label: '9:00', text });
  const entries: readonly RunSheetEntry[] = [
    { at: 0, now: null, next: step('Doors') },
    { at: 10_000, now: step('Doors'), next: step('é'.repeat(49)) },
    { at: 20_000, now: step('Talk'), next: null },
    { at: 30_000, now: null, next: null },
  ];

  it('holds the steps from now on', () => {
    const steps = liveEntries(entries, 15_000);
    expect(steps?.map(({ at, nowText }) => [at, nowText])).toEqual([
      [10, 'Doors'],
      [20, 'Talk'],
      [30, ''],
    ]);
    expect(steps?.[0]?.nextText).toBe(`${'é'.repeat(47)}…`);
    expect(liveEntries(entries, 30_000)).toBeNull();
  });

  it('can be shown as notifications until it is over', () => {
    expect(liveNotificationPlan(entries, 'Show', 25_000)).toEqual([
      { at: 25_000, title: 'NOW · Talk', body: 'Last one · Show', last: false },
      { at: 30_000, title: 'Show', body: 'That’s the run sheet done.', last: true },
    ]);
    expect(liveNotificationPlan(entries, 'Show', 30_000)).toEqual([]);
  });
});

describe('a watch', () => {
  it('hands over notes and ticks in their order', () => {
    const note = (at?: number) =>
      JSON.stringify({ kind: 'note', text: ` ${'a'.repeat(2500)}`, at });
    const tick = JSON.stringify({ kind: 'tick', id: 'l0', done: true, at: 10 });
    const odd = JSON.stringify({ kind: 'tick', id: 'l0', done: 'true' });
    const messages = parseWatchMessages([note(30), tick, odd, '{', note()]);
    expect(messages.map(({ at }) => at)).toEqual([0, 10, 30]);
    expect(messages[0]).toMatchObject({ text: 'a'.repeat(2000) });
    expect(['{', odd, 7].map(parseWatchBody)).toEqual(['keep', 'skip', 'keep']);
  });

  it('shows the day, or only the number of open items when texts are hidden', () => {
    const data = noteData([list(['Milk', '✓ Bread']), aNote('stub', { movedTo: 'trip' })]);
    const day = watchSnapshot(openNotes(data), DAY, NOW);
    expect(day).toMatchObject({ notes: 1, left: 1, runSheet: { state: 'none' } });
    expect(coverWatch(day)).toMatchObject({ notes: 1, left: 1, items: [] });
    expect(JSON.stringify(coverWatch(day))).not.toContain('Milk');
  });
});

describe('the system’s search', () => {
  const secret = [makeTextSegment('Secret')];
  const data = noteData(
    [
      aNote('note1', { title: 'My Note', segments: [makeTextSegment('Call **Anna**\nat nine')] }),
      aNote('empty'),
      aNote('entry', { pageId: 'diary', segments: secret }),
    ],
    [aPage('diary', { title: 'Diary', subtitle: 'Secret', locked: true })],
  );

  it('finds notes and pages, but nothing on locked pages', () => {
    const items = spotlightItems(openNotes(data));
    expect(items.map(({ title, text }) => [title, text])).toEqual([
      ['Diary', ''],
      ['Call Anna', 'Call Anna\nat nine'],
    ]);
  });

  it('only receives changes, and nothing while texts are hidden', () => {
    const items = spotlightItems(openNotes(data));
    const first = spotlightPlan(SPOTLIGHT_START, items, false);
    expect([first.removeAll, first.index.length]).toEqual([true, 2]);
    const [diary, note] = items;
    if (!diary || !note) throw new Error();
    const next = spotlightPlan(first.next, [{ ...note, text: 'New' }], false);
    expect(next).toMatchObject({ removeAll: false, remove: [diary.id], index: [{ text: 'New' }] });
    const hidden = spotlightPlan(next.next, [], true);
    expect(hidden.removeAll).toBe(true);
    expect(spotlightPlan(hidden.next, [], true).removeAll).toBe(false);
  });

  it('hands an open page over to another device', () => {
    const settings = { lockRuvo: false, lockHideOutside: true };
    const page = { pageId: 'trip', title: ' ', pageLocked: false, open: true, appLocked: false };
    expect(handoffFor({ ...page, settings })?.title).toBe('Untitled page');
    expect(handoffFor({ ...page, settings, pageLocked: true })).toBeNull();
    expect(handoffFor({ ...page, settings: { ...settings, lockRuvo: true } })).toBeNull();
  });
});
