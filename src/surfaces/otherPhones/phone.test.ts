import { beforeEach, expect, it, vi } from 'vitest';
import { findTick } from '@/model/notes/tickItems';
import { todayKey } from '@/model/time/dayKey';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { followChecklist, unfollowChecklist } from './followChecklist';
import { startOtherPhones } from './startOtherPhones';

/** A phone with all that this folder is about. */
const phone = vi.hoisted(() => ({
  lists: new Map<string, unknown>(),
  ticks: [] as { key: string; itemId?: string; done?: boolean; at?: number }[],
  found: new Map<string, unknown>(),
  said: [] as { key: string; message: string }[],
}));
vi.mock('expo', () => ({
  requireOptionalNativeModule: (name: string) => MODULES[name as keyof typeof MODULES] ?? null,
}));
const MODULES = vi.hoisted(() => ({
  VellumaryLive: {
    isSupported: () => true,
    runningChecklists: () => [...phone.lists.keys()],
    startChecklist: async (id: string, ...rest: unknown[]) => void phone.lists.set(id, rest[2]),
    endChecklist: async (id: string) => void phone.lists.delete(id),
    peekChecklistTicks: () => phone.ticks,
    ackChecklistTicks: (keys: string[]) => {
      phone.ticks = phone.ticks.filter(({ key }) => !keys.includes(key));
    },
  },
  VellumaryWatch: {
    isSupported: () => true,
    peekInbox: () => phone.said,
    ackInbox: () => {
      phone.said = [];
    },
  },
  VellumarySystem: {
    index: async (items: { id: string; title: string }[]) => {
      for (const { id, title } of items) phone.found.set(id, title);
      return true;
    },
    removeAll: async () => {
      phone.found.clear();
      return true;
    },
  },
}));
vi.mock('@/platform/appState', () => ({ onAppState: () => () => {} }));
vi.mock('@/storage/persistence', () => ({ flushSaves: async () => {} }));

beforeEach(() => {
  const note = (id: string) =>
    aNote(id, { dayKey: todayKey(), title: id, segments: [aChecklist(id, ['Milk'])] });
  useNotes.setState({ ...START_STATE, data: noteData([note('one'), note('two')]) });
});

it('does what is said to the watch, and keeps all other words as a note', async () => {
  const say = (text: string, at: number) => ({
    key: text,
    message: JSON.stringify({ kind: 'note', text, at }),
  });
  phone.said = [say('Call the plumber', 2), say('Add eggs to the one list', 1)];
  const stop = startOtherPhones();
  await vi.waitFor(() => expect(phone.said).toEqual([]));
  stop();
  const { blocks, days } = useNotes.getState().data;
  const texts = (days[todayKey()] ?? []).map((id) => JSON.stringify(blocks[id]?.segments));
  expect(texts).toEqual([
    expect.stringMatching(/Milk.*eggs/),
    expect.stringContaining('Milk'),
    expect.stringContaining('Call the plumber'),
  ]);
});

it('follows one list at a time, ticks in both places, and hides all when asked to', async () => {
  vi.useFakeTimers();
  const tick = { blockId: 'one', itemId: 'one0' };
  phone.ticks = [
    { key: 'later', ...tick, done: true, at: 2 },
    { key: 'first', ...tick, done: false, at: 1 },
  ];
  const stop = startOtherPhones();
  await vi.advanceTimersByTimeAsync(3000);
  expect(findTick(useNotes.getState().data, 'one0')?.done).toBe(true);
  expect(phone.ticks).toEqual([]);
  expect([...phone.found.values()]).toEqual(['one', 'two']);

  await followChecklist('one');
  expect(await followChecklist('two')).toBe(true);
  expect([...phone.lists.keys()]).toEqual(useUI.getState().following);
  useNotes.getState().setSegment('two', 'two', () => aChecklist('two', ['✓ Milk']));
  expect(phone.lists.get('two')).toMatchObject([{ done: true }]);

  useNotes.getState().updateSettings({ lockRuvo: true });
  await vi.advanceTimersByTimeAsync(0);
  expect([phone.lists.size, phone.found.size, useUI.getState().following]).toEqual([0, 0, []]);
  expect(await followChecklist('two')).toBe(false);
  unfollowChecklist('two');
  stop();
  vi.useRealTimers();
});
