import { pruneEmptyBlocks } from '@/model/notes/noteOperations';
import type { Block, Millis, NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';
import { currentAppState, onAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { hearOf } from '@/state/happenings';
import type { NotesState } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { type ToastSpec, type UIState, useUI } from '@/state/useUI';
import { syncNow } from '@/storage/cloudSync';
import { gemSignature, impactAsync, notificationAsync } from '@/ui/haptics';
import type { FunEvent } from './FunEvent';
import { finishEvents } from './finishEvents';
import { baselineSeen, funEvents } from './funEvents';
import { openEvents } from './openEvents';
import { pickFun } from './pickFun';
import { changedMind, undoQuip } from './undoFun';
import { wrapEvents } from './wrapEvents';

const FUN_TOAST_MS: Millis = 3500;
const QUIP_MS: Millis = 1800;
const QUIP_DELAY_MS: Millis = 250;
/** How long to wait after an edit. If the user opens another note meanwhile, they are still writing. */
const SETTLE_MS: Millis = 60;
const WRAP_CHECK_MS: Millis = 60_000;

/** A job: sometimes answers what the user did with a playful toast, but never while they write. */
export function startFunToasts(): () => void {
  const listTicks = new Map<string, Millis>();
  /** Events that occurred while the user was busy. */
  let held: readonly FunEvent[] = [];
  /** Toasts that were still waiting for another one when the user began to write. */
  let unsaid: readonly ToastSpec[] = [];
  let undoneAt: readonly Millis[] = [];
  let praised: Block | null = null;
  /** The edit that ended less than `SETTLE_MS` ago. Smart Format still changes its note. */
  let justLeft: { readonly blockId?: string } | null = null;
  /** Whether the user returned while they were busy, so that `greet` must run later. */
  let owesGreeting = false;
  let isOver = false;
  /** The notes as they were when the user last wasn't writing, to compare with. Without empty notes. */
  let known = pruneEmptyBlocks(useNotes.getState().data);

  const date = () => new Date(now());
  const isBusy = () => isOccupied(useUI.getState()) || currentAppState() !== 'active';

  function offer(events: readonly FunEvent[]): void {
    if (isBusy()) held = [...held, ...events];
    else showFun(events);
  }

  function look(editedBlockId?: string): void {
    if (isBusy()) return;
    const { data } = useNotes.getState();
    const events = [...held, ...funEvents(known, data, date(), { editedBlockId })];
    held = [];
    known = data;
    for (const toast of unsaid) useUI.getState().showToast(toast);
    unsaid = [];
    showFun(events);
    if (owesGreeting) void greet();
  }

  /** Removes playful toasts when the user begins to write. Those not shown yet follow afterwards. */
  function makeRoom(): void {
    const { toast, queued, dismissToast } = useUI.getState();
    unsaid = [...unsaid, ...queued.filter(isFun)];
    useUI.setState({ queued: queued.filter((next) => !isFun(next)) });
    if (toast && isFun(toast)) dismissToast(toast.id);
  }

  function followNotes(notes: NotesState, last: NotesState): void {
    if (notes.data === last.data) return;
    // The user's other devices have already answered changes that come from them.
    if (notes.settings.syncMergedAt !== last.settings.syncMergedAt) known = notes.data;
    else if (!isBusy() && !justLeft) after(0, look);
  }

  async function greet(): Promise<void> {
    owesGreeting = isBusy();
    if (owesGreeting) return;
    const { settings } = useNotes.getState();
    const { installedAt, theme, randomTheme: mix } = settings;
    const due = openEvents(date(), installedAt, { theme, mix });
    if (due.every(({ key }) => settings.funSeen.includes(key))) return;
    // Sync first: another device of the user's may have shown it already.
    if (settings.syncProvider !== null) await syncNow();
    if (!isOver) offer(due);
  }

  function praiseTick(is: Block, was: Block): void {
    // Ignore ticks on widgets, because the user wouldn't see the toast. One tap may tick several items of a note.
    if (currentAppState() !== 'active' || is === praised) return;
    praised = is;
    const { theme } = useNotes.getState().settings;
    const events = finishEvents(was, is, { now: now(), listTicks, theme });
    after(0, () => offer(events)); // The list's own cheer comes first.
  }

  function answerUndo(what: 'deletion' | 'smartFormat'): void {
    if (wantsFun(useNotes.getState().settings)) sayQuip();
    if (what === 'smartFormat') return;
    undoneAt = [...undoneAt, now()];
    const event = changedMind(undoneAt, now());
    if (!event) return;
    undoneAt = [];
    offer([event]);
  }

  rememberInstallation(known);
  void greet();
  const stops = [
    useNotes.subscribe(followNotes),
    useUI.subscribe((ui, last) => {
      if (!isOccupied(last) || isOccupied(ui)) return;
      const left = { blockId: last.editing?.blockId };
      justLeft = left;
      after(SETTLE_MS, () => {
        if (justLeft !== left) return;
        justLeft = null;
        look(left.blockId);
      });
    }),
    hearOf('editBegun', makeRoom),
    hearOf('ticked', praiseTick),
    hearOf('undone', answerUndo),
    onAppState((state) => {
      if (state !== 'active') return;
      look();
      void greet();
    }),
    every(WRAP_CHECK_MS, () => {
      if (currentAppState() === 'active') offer(wrapEvents(useNotes.getState().data, date()));
    }),
  ];
  return () => {
    isOver = true;
    for (const stop of stops) stop();
  };
}

const isFun = ({ kind }: ToastSpec) => kind === 'fun';

/** Whether the user is writing, has a sheet or dialog open, or couldn't see a toast. */
const isOccupied = ({ editing, covers, appLocked, replayOnboarding }: UIState) =>
  editing !== null || covers > 0 || appLocked || replayOnboarding;

/** Remembers the first start, and marks the milestones of existing notes as already shown. */
function rememberInstallation(data: NoteData): void {
  const { settings, updateSettings } = useNotes.getState();
  if (settings.installedAt !== null) return;
  const funSeen = [...new Set([...settings.funSeen, ...baselineSeen(data)])];
  updateSettings({ installedAt: now(), funSeen });
}

/** Whether the user wants playful toasts. "Low Sensory" turns them off, too. */
const wantsFun = ({ funExtras, lowSensory }: Settings) => funExtras && !lowSensory;

function showFun(events: readonly FunEvent[]): void {
  const { settings, updateSettings } = useNotes.getState();
  if (events.length === 0 || !wantsFun(settings)) return;
  const lastAt = settings.crazyStyle ? null : settings.funLastAt;
  // Crazy Style often shows toasts already. Then only show one-time events, as the others can come another time.
  const isDrowned = settings.crazyStyle && useUI.getState().toast;
  let left = isDrowned ? events.filter(({ once }) => once) : events;
  let picked = pickFun(left, { seen: settings.funSeen, lastAt }, now());
  while (picked.show) {
    const { show, state } = picked;
    celebrate(show);
    left = left.filter((event) => event !== show);
    picked = pickFun(left, state, now());
  }
  updateSettings({ funSeen: picked.state.seen, funLastAt: picked.state.lastAt });
}

function celebrate({ message, confetti, milestone }: FunEvent): void {
  if (confetti) {
    useUI.setState((ui) => ({ confetti: ui.confetti + 1 }));
    void notificationAsync('success');
    return;
  }
  useUI.getState().showToast({ kind: 'fun', message, durationMs: FUN_TOAST_MS });
  if (milestone) gemSignature(FANFARE);
  else void impactAsync('light');
}

const FANFARE = [
  [0, 'light'],
  [90, 'medium'],
  [180, 'heavy'],
] as const;

function sayQuip(): void {
  const message = undoQuip(Math.random(), Math.random());
  if (!message) return;
  after(QUIP_DELAY_MS, () =>
    useUI.getState().showToast({ kind: 'fun', message, durationMs: QUIP_MS }),
  );
}
