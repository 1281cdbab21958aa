import { beforeEach, expect, it, vi } from 'vitest';
import { todayKey } from '@/model/time/dayKey';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { startOtherPhones } from './startOtherPhones';

/** A phone that has all the native modules in `modules.ts`. */
const phone = vi.hoisted(() => ({
  found: new Map<string, unknown>(),
  said: [] as { key: string; message: string }[],
}));
vi.mock('expo', () => ({
  requireOptionalNativeModule: (name: string) => MODULES[name as keyof typeof MODULES] ?? null,
}));
const MODULES = vi.hoisted(() => ({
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

it('runs voice commands from the watch, and keeps other texts as notes', async () => {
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

it('adds the notes to the system’s search, until they are hidden', async () => {
  vi.useFakeTimers();
  const stop = startOtherPhones();
  await vi.advanceTimersByTimeAsync(3000);
  expect([...phone.found.values()]).toEqual(['one', 'two']);
  useNotes.getState().updateSettings({ lockRuvo: true });
  await vi.advanceTimersByTimeAsync(0);
  expect(phone.found.size).toBe(0);
  stop();
  vi.useRealTimers();
});
