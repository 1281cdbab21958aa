import { beforeEach, describe, expect, it, vi } from 'vitest';
import { own } from '@/model/own';
import type { AppState } from '@/platform/appState/types';
import { START_STATE } from '@/state/notesState';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, aPage, noteData } from '@/testing/notes';
import { useDialogs } from '@/ui/dialog/dialog';
import { toggleLock } from '../appLock/toggleLock';
import { askPermit } from './askPermit';
import { lockOnLeaving } from './lockOnLeaving';
import { setPageLocked, unlockPage } from './pageLock';
import { sheetState } from './sheetState';
import {
  canReadPageNow,
  carryUnlock,
  closeLockedPages,
  openLockedPage,
  usePageUnlocks,
} from './usePageUnlocks';

const phone = vi.hoisted(() => ({
  state: 'active' as AppState,
  tell: (_state: AppState) => {},
  asked: [] as string[],
  answer: (_passed: boolean) => {},
  hasLock: true,
  pictures: true,
}));

vi.mock('@/platform/appState', () => ({
  currentAppState: () => phone.state,
  onAppState: (listener: typeof phone.tell) => {
    phone.tell = (state) => {
      phone.state = state;
      listener(state);
    };
    return () => {};
  },
}));
vi.mock('@/platform/authentication', () => ({
  authenticate: (reason: string) => {
    phone.asked.push(reason);
    return new Promise<boolean>((resolve) => {
      phone.answer = resolve;
    });
  },
  hasScreenLock: async () => phone.hasLock,
}));
vi.mock('@/platform/screenPicture', () => ({
  forbidPictures: (_key: string, forbidden: boolean) => {
    phone.pictures = !forbidden;
  },
}));

lockOnLeaving();

beforeEach(() => {
  closeLockedPages();
  phone.tell('active');
  Object.assign(phone, { asked: [], hasLock: true });
  const pages = [aPage('diary', { locked: true }), aPage('codes', { locked: true }), aPage('trip')];
  const data = noteData([aNote('entry', { pageId: 'diary' }), aNote('milk')], pages);
  useNotes.setState({ ...START_STATE, data });
  useDialogs.setState([], true);
});

const isOpen = (pageId: string) => canReadPageNow({ pageId });
const isLocked = (pageId: string) => own(useNotes.getState().data.pages, pageId)?.locked ?? false;

async function answer<T>(asked: Promise<T>, passed: boolean): Promise<T> {
  phone.answer(passed);
  return asked;
}

describe('a locked page', () => {
  it('opens for the phone’s owner, who is asked once for simultaneous requests', async () => {
    expect([isOpen('diary'), canReadPageNow({ blockId: 'entry' })]).toEqual([false, false]);
    expect([isOpen('trip'), canReadPageNow({ blockId: 'milk' })]).toEqual([true, true]);
    expect(await answer(unlockPage('diary'), false)).toBe(false);
    expect(isOpen('diary')).toBe(false);

    const both = [unlockPage('diary'), askPermit('all notes')];
    expect(await answer(Promise.all(both), true)).toEqual([true, {}]);
    expect(phone.asked).toEqual(['Open this page', 'Open this page']);
    expect([isOpen('diary'), canReadPageNow({ blockId: 'entry' }), isOpen('codes')]).toEqual([
      true,
      true,
      false,
    ]);
  });

  it('closes when the user leaves the application, with its toasts', async () => {
    await answer(unlockPage('diary'), true);
    carryUnlock('diary', 'codes');
    offerUndo('Deleted', () => {});
    phone.tell('inactive');
    expect([isOpen('codes'), phone.pictures]).toEqual([true, false]);

    phone.tell('background');
    expect([isOpen('diary'), isOpen('codes'), useUI.getState().toast]).toEqual([
      false,
      false,
      null,
    ]);
    // Still forbidden: the phone takes its picture for the list of recent applications now.
    expect(phone.pictures).toBe(false);
    phone.tell('active');
    expect(phone.pictures).toBe(true);
  });

  it('waits for the answer when the question itself covers the application', async () => {
    openLockedPage('codes');
    const opening = unlockPage('diary');
    phone.tell('background');
    expect(await answer(opening, true)).toBe(true);
    phone.tell('active');
    expect([isOpen('diary'), isOpen('codes')]).toEqual([true, true]);

    const exporting = askPermit('all notes');
    phone.tell('background');
    expect(await answer(exporting, false)).toBeNull();
    expect([isOpen('diary'), isOpen('codes')]).toEqual([false, false]);
  });
});

describe('what leaves the application', () => {
  it.each([
    ['a note in the open', { blockId: 'milk' }, false, []],
    ['an open page', { pageId: 'trip' }, false, []],
    ['a page behind its lock', { pageId: 'diary' }, true, []],
    ['all notes', 'all notes', false, ['Export includes your locked pages']],
  ] as const)('%s', async (_, leaving, isRefused, questions) => {
    const permit = await answer(askPermit(leaving), true);
    expect([permit === null, phone.asked]).toEqual([isRefused, questions]);
  });

  it('asks for a locked page even while that is open, and only its owner', async () => {
    openLockedPage('diary');
    expect(await answer(askPermit({ blockId: 'entry' }), false)).toBeNull();
    expect(await answer(askPermit({ blockId: 'entry' }), true)).not.toBeNull();
    expect(phone.asked).toHaveLength(2);
  });
});

describe('the lock of a page', () => {
  it('turns on without a question, and off only for the owner', async () => {
    await setPageLocked('trip', true);
    expect([isLocked('trip'), isOpen('trip'), phone.asked]).toEqual([true, true, []]);
    await answer(setPageLocked('trip', false), false);
    expect(isLocked('trip')).toBe(true);
    await answer(setPageLocked('trip', false), true);
    expect([isLocked('trip'), isOpen('trip')]).toEqual([false, true]);
  });

  it('needs a phone with a screen lock', async () => {
    phone.hasLock = false;
    const locking = setPageLocked('trip', true);
    await vi.waitFor(() => expect(useDialogs.getState()).toHaveLength(1));
    const [dialog] = useDialogs.getState();
    expect(dialog?.title).toBe('Set up a screen lock first');
    dialog?.answer('OK');
    await locking;
    expect(isLocked('trip')).toBe(false);
  });
});

describe('the lock of the application', () => {
  const press = async (button: string) => {
    await vi.waitFor(() => expect(useDialogs.getState()).toHaveLength(1));
    useDialogs.getState()[0]?.answer(button);
  };
  const settings = () => useNotes.getState().settings;

  it('turns on only for the owner of a phone with a screen lock', async () => {
    phone.hasLock = false;
    const refused = toggleLock(true);
    await press('OK');
    await refused;
    expect([settings().lockRuvo, phone.asked]).toEqual([false, []]);

    phone.hasLock = true;
    const locking = toggleLock(true);
    await vi.waitFor(() => expect(phone.asked).toEqual(['Turn on Lock Vellumary']));
    phone.answer(true);
    await press('Only Lock the App');
    await locking;
    expect(settings()).toMatchObject({ lockRuvo: true, lockHideOutside: false });
    expect(useUI.getState().appLocked).toBe(false);

    phone.tell('background');
    expect(useUI.getState().appLocked).toBe(true);
    await toggleLock(false);
    expect(settings().lockRuvo).toBe(false);
  });

  it('asks again when a question was lost', async () => {
    vi.useFakeTimers();
    const lost = unlockPage('diary');
    vi.advanceTimersByTime(2000);
    vi.useRealTimers();
    expect(await answer(unlockPage('codes'), true)).toBe(true);
    expect([phone.asked.length, usePageUnlocks.getState().asking]).toEqual([2, false]);
    void lost;
  });
});

it.each([
  [true, false, 'background', 'show'],
  [true, true, 'active', 'show'],
  [true, true, 'inactive', 'cover'],
  [false, true, 'active', 'close'],
] as const)('a sheet about a page (open: %s, locked: %s, application %s) is to %s', (...given) => {
  const [unlocked, locked, appState, state] = given;
  expect(sheetState(unlocked, locked, appState)).toBe(state);
});
