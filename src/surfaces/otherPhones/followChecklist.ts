import { own } from '@/model/own';
import type { DayKey, Millis } from '@/model/records';
import { onAppState } from '@/platform/appState';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { storeInbox } from '@/storage/inbox/storeInbox';
import { hideOutside } from '@/surfaces/covers/covers';
import { copiesToFollow, liveChecklistState, liveEndsAt, parseLiveTick } from './liveChecklist';
import { live } from './modules';

const ignore = () => {};

/** Puts a note's checklist on the lock screen, in the place of any other. True when it is there. */
export async function followChecklist(blockId: string): Promise<boolean> {
  const { data, settings } = useNotes.getState();
  const block = own(data.blocks, blockId);
  const state = block && liveChecklistState(block);
  if (!state || !live.supported()) return false;
  if (hideOutside(settings)) {
    const message =
      'Lock Vellumary is hiding note text outside the app, so this can’t go on the Lock Screen.';
    useUI.getState().showToast({ kind: 'info', message, durationMs: 3500 });
    return false;
  }
  for (const id of live.runningChecklists()) {
    if (id !== blockId) await live.endChecklist(id).catch(ignore);
  }
  await show(blockId, state);
  useUI.setState({ following: [blockId] });
  followRepeats(block.scheduleId, true);
  return true;
}

export function unfollowChecklist(blockId: string): void {
  followRepeats(own(useNotes.getState().data.blocks, blockId)?.scheduleId, false);
  useUI.setState(({ following }) => ({ following: following.filter((id) => id !== blockId) }));
  live.endChecklist(blockId).catch(ignore);
}

/** For the day's copies of repeating notes, as soon as they are made. */
export async function followTodaysRepeats(dayKey: DayKey): Promise<void> {
  if (!live.supported()) return;
  const running = live.runningChecklists();
  const { data, settings } = useNotes.getState();
  for (const id of copiesToFollow(data, settings.schedules, dayKey, now())) {
    if (!running.includes(id)) await followChecklist(id).catch(ignore);
  }
}

/** What is done with one copy is done with the later ones too. */
function followRepeats(scheduleId: string | undefined, lockScreen: boolean): void {
  const { settings, updateSettings } = useNotes.getState();
  const schedule = settings.schedules.find(({ id }) => id === scheduleId);
  if (!schedule || schedule.lockScreen === lockScreen) return;
  updateSettings({
    schedules: settings.schedules.map((each) =>
      each === schedule ? { ...each, lockScreen } : each,
    ),
  });
}

const show = (
  blockId: string,
  { segId, title, items }: NonNullable<ReturnType<typeof liveChecklistState>>,
  at: Millis = now(),
) => live.startChecklist(blockId, segId, title, items, liveEndsAt(at));

const drainTicks = storeInbox(
  'live',
  { peek: live.peekChecklistTicks, ack: live.ackChecklistTicks },
  parseLiveTick,
  (ticks) => useNotes.getState().tickItems([...ticks].sort((a, b) => a.at - b.at)),
);

function syncFollowing(): void {
  const running = live.runningChecklists();
  if (running.join() !== useUI.getState().following.join()) {
    useUI.setState({ following: running });
  }
}

/** A job: takes what is ticked on the lock screen, and keeps that in line with the notes. */
export function startLiveChecklist(): () => void {
  let sent = '';

  const update = () => {
    const { data, settings } = useNotes.getState();
    const isHidden = hideOutside(settings);
    for (const id of live.runningChecklists()) {
      const block = own(data.blocks, id);
      const state = !isHidden && block ? liveChecklistState(block) : null;
      const signature = JSON.stringify([id, state]);
      if (!state) live.endChecklist(id).catch(ignore);
      else if (signature !== sent) show(id, state).catch(ignore);
      if (state) sent = signature;
    }
    if (isHidden && useUI.getState().following.length > 0) useUI.setState({ following: [] });
  };
  const catchUp = () => {
    void drainTicks();
    syncFollowing();
  };

  catchUp();
  const stopAppState = onAppState((state) => {
    if (state === 'active') catchUp();
  });
  const stopNotes = useNotes.subscribe((notes, before) => {
    if (notes.data !== before.data || notes.settings !== before.settings) update();
  });
  return () => {
    stopAppState();
    stopNotes();
  };
}
