import { expect, it, vi } from 'vitest';
import { looseEnds } from '@/model/notes/looseEnds';
import { blocksForDay } from '@/model/notes/noteOperations';
import { ticksIn } from '@/model/notes/tickItems';
import { addDays, todayKey } from '@/model/time/dayKey';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { carryToToday } from './carryToToday';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

it('Undo removes the items from Today, except one that was ticked there, and offers none twice', () => {
  const today = todayKey();
  const list = aChecklist('list', ['Stamps', 'Parcel', 'Tea']);
  const data = noteData([aNote('shop', { dayKey: addDays(today, -1), segments: [list] })]);
  useNotes.setState({ ...START_STATE, data, hydrated: true });
  const offered = () => {
    const { data: now, settings } = useNotes.getState();
    return looseEnds(now, today, settings.looseEndsHandled);
  };
  const onToday = () => blocksForDay(useNotes.getState().data, today).flatMap(ticksIn);

  carryToToday(offered());
  expect(offered()).toEqual([]);
  useUI.getState().toast?.onAction?.();
  expect(onToday()).toEqual([]);
  expect(offered()).toHaveLength(3);

  carryToToday(offered());
  const [stamps] = onToday();
  if (stamps) useNotes.getState().tickItems([{ ...stamps, done: true }]);
  useUI.getState().toast?.onAction?.();
  expect(onToday()).toEqual([{ ...stamps, done: true }]);
  expect(offered().map(({ text }) => text)).toEqual(['Parcel', 'Tea']);
});
