import { beforeEach, expect, it, vi } from 'vitest';
import { START_STATE } from '@/state/notesState';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, aPage, aShare, noteData } from '@/testing/notes';
import { useDialogs } from '@/ui/dialog/dialog';
import { maybeOfferLock } from './maybeOfferLock';
import { moveToPageWithUndo } from './moveToPage';

const phone = vi.hoisted(() => ({ hasLock: true, passes: true, asked: 0 }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));
vi.mock('@/platform/authentication', () => ({
  authenticate: async () => {
    phone.asked++;
    return phone.passes;
  },
  hasScreenLock: async () => phone.hasLock,
}));

const DAY = '2026-03-02';
const notes = useNotes.getState;
const password = { id: 's', type: 'text', text: '**Password**: sunflower' } as const;
const anyShare = aShare();

beforeEach(() => {
  vi.useFakeTimers();
  Object.assign(phone, { hasLock: true, passes: true, asked: 0 });
  const data = noteData(
    [
      aNote('wifi', { title: 'Sunflower wifi', segments: [password] }),
      aNote('bank', { segments: [password] }),
      aNote('milk'),
    ],
    [
      aPage('diary', { locked: true }),
      aPage('family', { title: 'Private', locked: true, shared: anyShare }),
    ],
  );
  useNotes.setState({ ...START_STATE, data });
  useDialogs.setState([], true);
  useUI.getState().clearToasts();
});

async function answer(label: string): Promise<void> {
  await vi.advanceTimersByTimeAsync(700);
  useDialogs.getState()[0]?.answer(label);
  await vi.runAllTimersAsync();
}

const pageOf = (noteId: string) => notes().data.pages[notes().data.blocks[noteId]?.pageId ?? ''];

it('moves a note with a password to a locked page, and leaves none of its words on the day', async () => {
  offerUndo('Made it a list', () => {}, { typed: { blockId: 'wifi', text: password.text } });
  maybeOfferLock('wifi');
  await answer('Move to a locked page');
  expect(pageOf('wifi')).toMatchObject({ title: 'Private', locked: true, blockIds: ['wifi'] });
  expect(pageOf('wifi')?.id).not.toBe('family');
  const [stub = ''] = notes().data.days[DAY] ?? [];
  expect(notes().data.blocks[stub]).toMatchObject({ title: 'Private', segments: [] });
  expect(useUI.getState()).toMatchObject({
    toast: { message: 'Moved to Private, a locked page' },
    queued: [],
  });

  maybeOfferLock('bank');
  await answer('Move to a locked page');
  expect(pageOf('bank')?.blockIds).toEqual(['wifi', 'bank']);
});

it('asks once the user has stopped writing the next note', async () => {
  maybeOfferLock('wifi');
  useUI.getState().startEditing({ blockId: 'milk', dayKey: DAY });
  await vi.runAllTimersAsync();
  expect(useDialogs.getState()).toEqual([]);
  useUI.getState().stopEditing();
  await vi.runAllTimersAsync();
  expect(useDialogs.getState()).toHaveLength(1);
});

it('asks once about a note', async () => {
  maybeOfferLock('milk');
  maybeOfferLock('wifi');
  await answer('Leave it here');
  maybeOfferLock('wifi');
  await vi.runAllTimersAsync();
  expect(useDialogs.getState()).toEqual([]);
  expect(notes().settings.secretNudged).toEqual(['wifi']);
  expect(pageOf('wifi')).toBeUndefined();
});

it('moves nothing on a phone without a screen lock', async () => {
  phone.hasLock = false;
  maybeOfferLock('wifi');
  await answer('Move to a locked page');
  expect(useDialogs.getState()[0]?.title).toBe('Set up a screen lock first');
  useDialogs.getState()[0]?.answer('OK');
  await vi.runAllTimersAsync();
  expect(Object.keys(notes().data.pages)).toEqual(['diary', 'family']);
  expect(pageOf('wifi')).toBeUndefined();
});

it('Undo takes a note back from a locked page only after the owner has unlocked it', async () => {
  const undo = async () => {
    useUI.getState().toast?.onAction?.();
    await vi.runAllTimersAsync();
  };
  moveToPageWithUndo('milk', { pageId: 'diary' });
  phone.passes = false;
  await undo();
  expect([pageOf('milk')?.id, phone.asked]).toEqual(['diary', 1]);
  phone.passes = true;
  await undo();
  expect(notes().data.days[DAY]).toEqual(['wifi', 'bank', 'milk']);
});
